/*
 * Chooses and starts the screen inside a break's dialog. A question is named by its record's
 * markup, while a quiz is fetched first, because its type decides the screen. The dialog may close
 * during a wait, so `isOpen` is asked before going on. Errors thrown here reject the promise, and
 * the manager then closes the break.
 */
import { html } from "lit-html";
import { INTERNET_ERROR } from "../../config/messages";
import { PRACTICE } from "../../config/quiz";
import { CONTROLLER } from "../../core/controller";
import { showProgress } from "../../core/life/progress";
import { loadMathJax } from "../../core/markup/mathjax";
import { drawTemplate } from "../../core/markup/templates";
import { pause } from "../../core/time/pause";
import type { BreakRecord } from "../../services/content/resource";
import type { OpenBreak } from "./openbreak";
import { getBreakidFromQuestion } from "./rules";

/** The dialog appears before the page waits for the portal. */
const FADING_IN = 200;

/** Fills the dialog of a question or a quiz. */
export async function getBreakoftypeQuizorQuestion(dialog: OpenBreak, record: BreakRecord): Promise<void> {
  // `using` takes the progress sign away on every way out, also when something throws.
  using _loading = showProgress("Loading...", dialog.life);
  if (record.type === "question") {
    const nid = getBreakidFromQuestion(record.content);
    if (!nid) throw new Error(`Break ${record.breakId} names no question`);
    await new Promise<void>(loadMathJax);
    return dialog.isOpen ? dialog.show("QuestionBreak", nid) : undefined;
  }
  await Promise.all([CONTROLLER.loadServices("Quiz"), pause(FADING_IN)]);
  if (dialog.isOpen) beginQuiz(dialog, record.breakContentId ?? "");
}

function beginQuiz(dialog: OpenBreak, nid: string): void {
  const quiz = CONTROLLER.getService("Quiz").getQuiz(nid);
  const body = dialog.element.querySelector("#breaks_inner_wrapper");
  // A string in place of a quiz means that there is none. Only the network message is passed on;
  // otherwise `fail` shows its general one.
  if (typeof quiz === "string" || !body) return dialog.fail(quiz === INTERNET_ERROR ? quiz : undefined);
  const title = dialog.element.querySelector("#break_quiz_title");
  title?.replaceChildren(quiz.title);
  body.id = "quiz_wrapper";
  drawTemplate(html`<div id="break_quiz_wrapper_${quiz.nid}"></div>`, body);
  const screen = quiz.type === PRACTICE ? "Practicequiz" : "Certificatequiz";
  dialog.show(screen, { nid: quiz.nid, embed: "true", quiz_break: "true" });
}
