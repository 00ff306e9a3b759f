/*
 * Submits the attempt of a browser-only test and shows how it ended. The upload's status decides
 * between three ways: an end message with a button, an offer to retry, or a thank-you followed by
 * a redirect. A retry calls `submitOnWeb` again with the same submission, so the cycle can repeat
 * until the status changes or the screen's life ends. Each message replaces the quiz in its area.
 */
import { html, nothing } from "lit-html";
import { OBJECT_QUIZ } from "../../../config/constants";
import { USER_LOGOUT_ERROR } from "../../../config/messages";
import { settings } from "../../../config/settings";
import type { Text } from "../../../core/dialogs";
import { showProgress } from "../../../core/life/progress";
import { drawTemplate } from "../../../core/markup/templates";
import { platform, stringify } from "../../../native";
import type { Attempt } from "../../../services/quiz/attempt";
import { storageKey } from "../../attempt/record";
import { quizArea } from "../../place/area";

// A build that is nothing but one test in a browser. Nobody uploads for it later, and it ends on another page.

export const QUIZ_NOT_SUBMITTED = "Your test could not be submitted.";
const QUIZ_ALREADY_ATTEMPTED_MESSAGE = "You have already attempted this test.";
const AUTOMATIC_SUBMIT_MSG = "Your test has been submitted automatically.";
const QUIZ_END_MESSAGE = "Thank you. Your test has been submitted.";

const RETRY_SECONDS = 6;
const REDIRECT_DELAY = 3000;

interface WebSubmission {
  attempt: Attempt;
  isOneTooMany: boolean;
  /** Why it was submitted automatically. */
  reason?: string;
}

export function submitOnWeb(submission: WebSubmission, life: AbortSignal): void {
  const { attempt, isOneTooMany, reason } = submission;
  // A surplus attempt gets the same message whatever the status; otherwise the reason for an
  // automatic submission goes above the text.
  const tell = (text: string) => {
    if (isOneTooMany) return QUIZ_ALREADY_ATTEMPTED_MESSAGE;
    return reason ? html`${reason}<br />${text}` : text;
  };
  const submitting = showProgress("Submitting quiz results...");
  platform.uploadQuiz(stringify(attempt), (status) => {
    submitting.close();
    if (status === USER_LOGOUT_ERROR) return showEndMessage(tell(status));
    if (status === QUIZ_NOT_SUBMITTED)
      return offerRetry(tell(status), () => submitOnWeb(submission, life), life);
    // Statuses other than the two handled above count as submitted, so the local copy goes: first
    // its link to the quiz, then the record itself.
    platform.removeRelationOfType(OBJECT_QUIZ, attempt.nid, "quiz_result");
    platform.removeObject("quiz_result", storageKey(attempt));
    const message = tell(reason ? AUTOMATIC_SUBMIT_MSG : QUIZ_END_MESSAGE);
    quiz_end_message(message, html`<progress class="end_progress_bar" aria-label="Leaving"></progress>`);
    // The delay leaves three seconds to read the message. No redirect follows if the screen has
    // been left by then.
    setTimeout(() => life.aborted || leavePage(settings.SUCCESS_REDIRECT_PATH), REDIRECT_DELAY);
  });
}

export function showEndMessage(message: Text): void {
  quiz_end_message(
    message,
    endButton(settings.QUIZ_END_BUTTON_TEXT, () => leavePage(settings.FAILURE_REDIRECT_PATH)),
  );
}

function offerRetry(message: Text, submit: () => void, life: AbortSignal): void {
  let seconds = RETRY_SECONDS;
  const retry = () => {
    // Stopping the timer first keeps a tap on Try Again and the countdown from both submitting.
    clearInterval(timer);
    if (!life.aborted) submit();
  };
  const timer = setInterval(() => {
    // The test comes before the decrement: six ticks show 5 down to 0, and the seventh submits. An
    // aborted life also ends up in `retry`, which then just stops the timer.
    if (seconds-- === 0 || life.aborted) return retry();
    document
      .getElementById("quiz_submmit_retry")
      ?.replaceChildren(`We will automatically retry in ${seconds} seconds.`);
  }, 1000);
  quiz_end_message(
    message,
    html`<p id="quiz_submmit_retry" class="soft"></p>${endButton("Try Again", retry)}`,
  );
}

function leavePage(path: string): void {
  // A handler left in place could make the browser ask for confirmation before it leaves the page.
  globalThis.onbeforeunload = null;
  location.assign(path || location.origin);
}

const endButton = (label: string, run: () => void) =>
  html`<button type="button" class="button quiz_end_logout_button" @click=${run}>${label}</button>`;

function quiz_end_message(message: Text, below: unknown = nothing): void {
  drawTemplate(html`<section class="notice"><p>${message}</p>${below}</section>`, quizArea());
}
