/*
 * Builds the report of a student's last attempt and shows it where the asking screen had its
 * content. showQuiz waits for the clock offset, then lastReport gathers attempt, test and
 * questions in turn, stopping at the first that is missing. Depending on the test's type the
 * report goes to openPortalResult or to the Report child view.
 */
import { ERROR_MESSAGE } from "../../../config/messages";
import { CERTIFICATE, PRACTICE } from "../../../config/quiz";
import { generateSeverClientOffset } from "../../../core/clock";
import { CONTROLLER } from "../../../core/controller";
import { refuse } from "../../../core/dialogs";
import { showProgress } from "../../../core/life/progress";
import { guard } from "../../../native/guard";
import { openPortalResult } from "../../../quiz/screens/parts/result";
import { isBeingEvaluated } from "../../../services/quiz/attempt";
import { requireInternet } from "../../../shell/frame/online";
import { hideFooter } from "../../../shell/places/footer";
import { reportOnEarlier } from "../../report/earlier";
import { resultArea } from "../../report/page";
import type { Report } from "../../report/params";
import { readTest } from "../refusal";

interface Host {
  life: AbortSignal;
  /** Runs when the report of an exercise has taken the place of the screen's content. */
  onReport?(): void;
}

/** Opens the student's last attempt. An exercise's report, or the date of held-back results, is drawn in place. */
export const showQuiz = guard("showQuiz", async (nid: string, { life, onReport }: Host) => {
  if (!requireInternet()) return;
  // The using declaration ends the progress display on each way out, early returns and errors
  // included.
  using _loading = showProgress();
  // The portal's clock tells whether the results are out.
  await generateSeverClientOffset();
  // The screen may have gone during the wait, so life is looked at before any further request or
  // message.
  const report = !life.aborted && lastReport(nid);
  if (!report) return;

  CONTROLLER.setVariable("activeQuizLanguage", undefined);
  resultArea();
  if (report.type === CERTIFICATE) {
    hideFooter();
    return openPortalResult({ report, mode: "all" });
  }
  CONTROLLER.loadChildView("Report", (view) => {
    if (life.aborted) return;
    view.render({ report, mode: "all" });
    onReport?.();
  });
});

export const isResultInPlace = () => document.getElementById("quiz_wrapper") !== null;

function lastReport(nid: string): Report | false {
  const service = CONTROLLER.getService("Quiz");
  const attempt = service.getLastResult(nid);
  if (!attempt) return refuse(ERROR_MESSAGE);
  // The attempt's own test id wins; the requested one fills in if it has none.
  const test = readTest(attempt.nid || nid);
  if (!test) return false;
  if (test.type !== PRACTICE && test.type !== CERTIFICATE) return refuse(ERROR_MESSAGE);
  const questions = service.getQuestionsForQuiz(test.nid, test.changed);
  // A reply that isn't an object serves as the message itself; undefined falls back to the general
  // one.
  if (typeof questions !== "object") return refuse(questions ?? ERROR_MESSAGE);
  if (test.show_basic_user_stats && isBeingEvaluated(attempt)) {
    return refuse("Evaluation in progress, your result will be ready in sometime.");
  }
  return reportOnEarlier(test, questions.question, attempt);
}
