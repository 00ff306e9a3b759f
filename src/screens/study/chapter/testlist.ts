/*
 * Puts the chapter's quizzes in the place of its lectures and starts the one that is tapped.
 * `showTestList` fetches and draws them, and gives all their buttons one handler from `starter`.
 * This handler lets `admit` check the quiz and hands it to `beginQuiz`. The list is bound to the
 * life of the chapter's screen, while each start has an approach of its own.
 */
import { OBJECT_COURSE, OBJECT_QUIZ } from "../../../config/constants";
import { NO_QUESTIONS, QUIZ_ERROR_MESSAGE } from "../../../config/messages";
import { CONTROLLER } from "../../../core/controller";
import { corvane_dialog_show } from "../../../core/dialogs";
import { beginApproach } from "../../../core/life/life";
import { prepareMathJax } from "../../../core/markup/mathjax";
import { drawTemplate } from "../../../core/markup/templates";
import { readRecord } from "../../../core/objectstore";
import { guard } from "../../../native/guard";
import { Quiz } from "../../../services/catalogue/quiz";
import { USER_PRODUCT_TYPE } from "../../../session/session";
import { isQuizViewable, isResourcePlayable } from "../../../shell/access/access";
import { checkSdCardCompatibility } from "../../../shell/access/memorycard";
import { checkWatchedHours } from "../../../shell/access/watchhours";
import { downloadControl } from "../../../shell/downloads/control";
import { trackClick } from "../../../shell/frame/analytics";
import { showLoading } from "../../../shell/frame/cover";
import { requireInternet } from "../../../shell/frame/online";
import { beginQuiz, hasQuestions } from "../../../shell/links/beginquiz";
import { listQuizzes } from "../../../shell/links/listquizzes";
import { quizListShow } from "../../../widgets/lists/quizlist";
import { markTab } from "./course.templates";

/** Draws the chapter's quizzes in the place of its lectures. `life` is the chapter screen's. */
export async function showTestList(courseid: string, life: AbortSignal): Promise<void> {
  if (USER_PRODUCT_TYPE === "online" && !requireInternet()) return;
  if (!checkSdCardCompatibility(courseid, CONTROLLER.place.catid, "", "")) return;

  const { practice, certificate, failure } = await listQuizzes(courseid, life);
  const place = document.getElementById("chapter_content_wrapper");
  // The student may have left during the fetch; then neither the list nor a message appears.
  if (life.aborted || !place) return;
  // An empty list may come from a failure, whose message then goes before the plain "no Quiz". If
  // some quizzes could be listed, they are drawn and the failure is told afterwards.
  if (!practice.length && !certificate.length) {
    return corvane_dialog_show(failure || `There are no Quiz under this ${OBJECT_COURSE}`);
  }

  const download = (nid: string) => downloadControl("quiz", nid);
  drawTemplate(quizListShow({ practice, certificate, start: starter(courseid), download }), place);
  // The round button stands beside the replaced element, not in it, and would otherwise stay on
  // top of the list.
  document.querySelector(".floating_strip")?.remove();
  markTab("tests");
  checkWatchedHours();
  if (failure) corvane_dialog_show(failure);
  prepareMathJax();
  CONTROLLER.prepareView(practice.length ? "Practicequiz" : "Certificatequiz");
  if (USER_PRODUCT_TYPE !== "online")
    CONTROLLER.getService("ContentUtils").checkDownloadStatus([...practice, ...certificate]);
}

/** What "Start Test" does. Taps during a start count for nothing. */
function starter(courseid: string) {
  // Shared by all the rows of one drawn list, so a start of one quiz also blocks the others.
  let isStarting = false;
  return async ({ nid }: Quiz, button: Element) => {
    if (isStarting) return;
    // Set before the first `await`, since a second tap could come in during it.
    isStarting = true;
    trackClick("Learn_Screen_Test", "Learn Screen", "Learn_Test");
    const approach = beginApproach();
    using _loading = await showLoading("Loading...", { life: approach });
    const quiz = approach.aborted ? undefined : admit(nid, courseid);
    // Stays true once a quiz is admitted, so that further taps do nothing while it opens. A
    // refusal or an aborted approach sets it back to false.
    isStarting = Boolean(quiz);
    if (!quiz) return;
    beginQuiz(quiz, { button });
  };
}

/** The quiz, if it may start; else the student has been told why. */
const admit = guard("admit", (nid: string, courseid: string) => {
  if (!isResourcePlayable(nid, courseid, OBJECT_QUIZ)) return undefined;
  // The record is read at the tap, so a change since the list was drawn counts.
  const quiz = readRecord(OBJECT_QUIZ, nid, Quiz);
  if (!quiz) corvane_dialog_show(QUIZ_ERROR_MESSAGE);
  // The order matters: `hasQuestions` is reached only for a quiz that may be viewed.
  return quiz && isQuizViewable(quiz) && hasQuestions(quiz, QUIZ_ERROR_MESSAGE, NO_QUESTIONS)
    ? quiz
    : undefined;
});
