import { PRACTICE } from "../../config/quiz";
import { CONTROLLER } from "../../core/controller";
import { refuse, type Text } from "../../core/dialogs";
import { showProgress } from "../../core/life/progress";
import type { ScreenParams } from "../../core/tables";
import type { Quiz } from "../../services/catalogue/quiz";

type MoreParams = Omit<ScreenParams<"Certificatequiz">[0], "nid">;

/** Opens the screen that suits the quiz. Whether it may start is the starter's affair. */
export function beginQuiz({ nid, type }: Pick<Quiz, "nid" | "type">, more: MoreParams = {}): void {
  showProgress();
  CONTROLLER.loadView(type === PRACTICE ? "Practicequiz" : "Certificatequiz", { ...more, nid });
}

/**
 * If not, the student reads that there are none or, where they can't be had, the service's reason or else `failure`.
 * The "Quiz" service must be loaded.
 */
export function hasQuestions({ nid, changed }: Quiz, failure: Text, none = failure): boolean {
  const list = CONTROLLER.getService("Quiz").getQuestionsForQuiz(nid, changed);
  if (typeof list !== "object") return refuse(list ?? failure);
  return list.question.length > 0 || refuse(none);
}
