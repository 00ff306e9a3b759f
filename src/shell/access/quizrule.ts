import { QUIZ_END_DATE_ERROR_MESSAGE, QUIZ_OPEN_DATE_ERROR_MESSAGE } from "../../config/messages";
import type { FileStatus } from "../../native";
import { hasClosed, type Quiz } from "../../services/catalogue/quiz";
import { isOnDevice } from "../../services/content/contentfiles";
import type { ProductType } from "../../session/session";

// Why a test can't be taken; nothing when it can.

/** Why its dates close a quiz; `now` is in Unix seconds. Who has used up the attempts only looks at the result. */
export function windowRefusal(quiz: Quiz, now: number, attempts = 0): string | undefined {
  const { takes, quiz_open, quiz_always } = quiz;
  if (quiz_always || (takes && attempts >= takes)) return undefined;
  if (quiz_open > now) return QUIZ_OPEN_DATE_ERROR_MESSAGE;
  return hasClosed(quiz, now) ? QUIZ_END_DATE_ERROR_MESSAGE : undefined;
}

/** Why its package closes a quiz. Only a test on a memory card always needs one. */
export function packageRefusal(
  product: ProductType,
  isOnline: boolean,
  file: FileStatus,
): string | undefined {
  const isOnCards = product === "offline";
  if (isOnDevice(file) || (isOnline && !isOnCards)) return undefined;
  const state = file.filestatus === "In Progress" ? "Quiz download in progress" : "Quiz not downloaded";
  return isOnCards ? state : `${state} Please check your internet connection`;
}
