import { QUIZ_API_CACHE_TIME } from "../../config/quiz";
import { dictionary, fromJson, number, type Shape } from "../../core/shape";
import { platform, stringify } from "../../native";

const KINDS = ["quizData", "questions", "quizUserResults"] as const;
type Kind = (typeof KINDS)[number];

/** Names the quizzes that something is kept of, each with the moment of the latest. */
const KEPT = "keptquizzes";

/** A list and the screen that it opens ask for the same things within seconds. "" is a kept "there is none". */
export function cached<T>(nid: string, kind: Kind, shape: Shape<T>): T | "" | undefined {
  const time = platform.getPreference(`${nid}_${kind}_time`);
  if (!time) return undefined;
  if (isRecent(Number(time))) {
    return fromJson(platform.getPreference(`${nid}_${kind}`), (value) => (value === "" ? "" : shape(value)));
  }
  forget(nid, kind);
  return undefined;
}

export function keep<const T>(nid: string, kind: Kind, value: T): T {
  const now = Date.now();
  platform.setPreference(KEPT, stringify({ ...dropOutdated(), [nid]: now }));
  platform.setPreference(`${nid}_${kind}`, stringify(value));
  platform.setPreference(`${nid}_${kind}_time`, String(now));
  return value;
}

export function forget(nid: string, kind: Kind): void {
  platform.deletePreference(`${nid}_${kind}`);
  platform.deletePreference(`${nid}_${kind}_time`);
}

/** Android reads all preferences at each start, and a year brings hundreds of quizzes. The result names the others. */
function dropOutdated(): Record<string, number> {
  const kept = fromJson(platform.getPreference(KEPT), dictionary(number)) ?? {};
  for (const [nid, time] of Object.entries(kept)) {
    if (isRecent(time)) continue;
    for (const kind of KINDS) forget(nid, kind);
    delete kept[nid];
  }
  return kept;
}

function isRecent(time: number): boolean {
  const age = Date.now() - time;
  // The age is below 0 when the device's clock was set back.
  return age >= 0 && age < QUIZ_API_CACHE_TIME;
}
