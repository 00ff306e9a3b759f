import { nothing } from "lit-html";
import { ERROR_MESSAGE, INTERNET_ERROR } from "../../config/messages";
import { CONTROLLER } from "../../core/controller";
import { refuse } from "../../core/dialogs";
import { platform } from "../../native";
import type { Quiz } from "../../services/catalogue/quiz";
import { failureNotice } from "../../shell/frame/notloaded";
import { isGranted } from "../../shell/places/testcollections";

/** Does the same as `isGranted`; who has lost the network goes on to the subjects, which need none. */
export function checkQuizStatus<T>(result: T): result is Exclude<T, string | number | undefined> {
  if (isGranted(result)) return true;
  if (result === ERROR_MESSAGE && !platform.getNetworkState()) CONTROLLER.loadView("AllSubjects");
  return false;
}

/** The notice in place of what didn't come. Another try doesn't help against a refusal's status. */
export const inPlaceOf = (result: unknown, retry: () => void) =>
  typeof result === "number" ? nothing : failureNotice(retry);

/** The portal's latest record or, without network, the device's. False when the student has been told why not. */
export function readTest(nid: string, isFresh = platform.getNetworkState()): Quiz | false {
  const test = CONTROLLER.getService("Quiz").getQuiz(nid, isFresh);
  return typeof test === "object" ? test : refuse(test === INTERNET_ERROR ? test : ERROR_MESSAGE);
}
