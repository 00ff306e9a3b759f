import { QUIZ_API_CACHE_TIME } from "../../config/quiz";
import { fromJson, type Shape } from "../../core/shape";
import { platform, stringify } from "../../native";

type Kind = "quizData" | "questions" | "quizUserResults";

/** A list and the screen that it opens ask for the same things within seconds. "" is a kept "there is none". */
export function cached<T>(nid: string, kind: Kind, shape: Shape<T>): T | "" | undefined {
  const time = platform.getPreference(`${nid}_${kind}_time`);
  if (!time) return undefined;
  const age = Date.now() - Number(time);
  // The age is below 0 when the device's clock was set back.
  if (age >= 0 && age < QUIZ_API_CACHE_TIME) {
    return fromJson(platform.getPreference(`${nid}_${kind}`), (value) => (value === "" ? "" : shape(value)));
  }
  forget(nid, kind);
  return undefined;
}

export function keep<const T>(nid: string, kind: Kind, value: T): T {
  platform.setPreference(`${nid}_${kind}`, stringify(value));
  platform.setPreference(`${nid}_${kind}_time`, String(Date.now()));
  return value;
}

export function forget(nid: string, kind: Kind): void {
  platform.deletePreference(`${nid}_${kind}`);
  platform.deletePreference(`${nid}_${kind}_time`);
}
