/*
 * Turns finished report data into lit-html templates for the practice quiz, the test, the
 * thank-you page and the page without a result. Counts, verdict and flags arrive already worked
 * out, so a change of the marking rules belongs with the code that counts. Callbacks come in as
 * values too: one that is left out removes or disables the control it would serve.
 */
import { html, nothing } from "lit-html";
import { OBJECT_QUIZ } from "../../config/constants";
import { type IconName, icon } from "../../core/markup/icons";
import { notice } from "../../core/markup/notice";
import { padLeft } from "../../core/time/dates";
import { gauge } from "../../widgets/charts/gauge";
import { questionReport } from "../questions";
import type { Report, ReviewMode } from "./params";
import type { Outcome, ReportCounts } from "./rules/marks";
import { type DatedScoreCard, tilesOf } from "./rules/scorecard";

/**
 * Undefined means that the page offers no way out of its own, and the back button is then not
 * drawn.
 */
type Leave = (() => void) | undefined;

/** The text stands there only once the attempts are used up. */
export function attemptsText(takes: number, attempts = 0): string {
  // A limit of 0 takes means no limit, and missing attempts count as 0. With 2 takes, 1 attempt
  // gives the empty text and 2 attempts give the sentence.
  if (!takes || attempts < takes) return "";
  return `You have already taken this ${OBJECT_QUIZ} ${attempts} time(s). You may not take it again.`;
}

/**
 * Without a callback this yields undefined, which lit-html draws as nothing, so callers can place
 * it without a check.
 */
const backButton = (leave: Leave) =>
  leave &&
  html`
    <div class="quiz_back_button_wrapper">
      <button type="button" class="button outlined quiz_back_button" @click=${leave}>${icon("back")}Back</button>
    </div>`;

export const quiz_thank_you_report = (text: string, leave: Leave) => html`
  <div class="page narrow">
    <section id="thank_you_report" class="notice">${icon("check")}<h2 class="accuracy_label">${text}</h2></section>
    ${backButton(leave)}
  </div>`;

/**
 * The test report falls back to this when there is no stored score, since the gauge would have no
 * number to show.
 */
export const noResults = (leave: Leave) => html`
  <div id="no-results-wrapper" class="page narrow">
    ${notice("info", "You have reached maximum attempts on the assessment")}
    ${backButton(leave)}
  </div>`;

interface QuizReport {
  report: Report;
  counts: ReportCounts;
  /**
   * Goes into the template as it is, so it must be something lit-html can render; undefined leaves
   * the place empty.
   */
  verdict: unknown;
  showsScore: boolean;
  /** Some answers wait for a person to judge them. */
  isPending: boolean;
  /** The one in which the student was asked; without it the quiz's first. */
  language?: string;
}

/**
 * The note about unjudged answers is part of the score bars, so hiding the score hides that note
 * too. The title is bound as text: markup in a quiz's name shows as characters and doesn't become
 * elements.
 */
export const quiz_user_report = ({ report, counts, verdict, showsScore, ...data }: QuizReport) => html`
  <div class="page lists quiz_report">
    <section class="card result_card">
      <div>
        <p id="totalScore" class="soft">Total Score</p>
        <h2>Quiz: ${report.title}</h2>
      </div>
      <p class="attempts_text soft">${attemptsText(report.takes, report.attempts)}</p>
      ${verdict}
      ${showsScore ? scoreBars(counts, data.isPending) : nothing}
    </section>
    ${report.questions.map((question, index) =>
      questionReport({ question, question_result: question.question_result, index }, report, data.language),
    )}
  </div>`;

/**
 * The percentage is text, so "0" is truthy and a score of 0 still shows as 0%; only a missing
 * score drops the line. The bar's width is kept apart from it: a score of 7.5 reads 7.50% on a bar
 * of 20.
 */
const scoreBars = ({ user_correct, total_score, perc, perc_width }: ReportCounts, isPending: boolean) => html`
  <div class="class_report_bar" style="--percent: ${perc_width}">
    <h3 class="total_score_label">The Score</h3>
    <p class="score_bar"><b>${user_correct}/${total_score}</b></p>
    ${perc && html`<p class="score_bar"><b>${perc}%</b></p>`}
    ${isPending ? notFinal : nothing}
  </div>`;

const notFinal = html`
  <p class="q_u_c_r_messages_warning soft">
    Parts of this Quiz have not been evaluated yet. The score shown is not final.
  </p>`;

export interface AnswerButton {
  outcome: Outcome;
  caption: string;
  sign: IconName;
  /**
   * Chooses the questions for the review, while the outcome chooses the count, the id and the
   * class. The two differ for skipped questions: "skip" is counted, "unanswered" is selected.
   */
  mode: ReviewMode;
}

const ANSWER_BUTTONS: AnswerButton[] = [
  { outcome: "correct", caption: "Correct", sign: "check", mode: "correct" },
  { outcome: "wrong", caption: "Incorrect", sign: "cross", mode: "wrong" },
  { outcome: "skip", caption: "Unattempted", sign: "help", mode: "unanswered" },
];

interface TestReport {
  counts: ReportCounts;
  isPending: boolean;
  verdict: unknown;
  showsLabel: boolean;
  /**
   * The finished sentence, not the function of the same name; empty while attempts are left.
   */
  attemptsText: string;
  scoreCard?: DatedScoreCard;
  /** Missing where the test keeps its answers to itself. */
  review?: (button: AnswerButton) => void;
  leave: Leave;
}

/**
 * Needs a percentage: without one the gauge would get NaN, so the caller draws the page without
 * results first. "7.50" becomes 8 on the gauge. Without a review callback the three counts stay
 * readable, but their buttons are disabled and the hint above them goes.
 */
export const quiz_user_certificate_report = ({ counts, review, ...data }: TestReport) => html`
  <div id="certificate_graph_report" class="page narrow">
    <section class="card result_card">
      ${data.verdict}
      ${data.showsLabel ? html`<h2 class="total_score_label">Your score summary</h2>` : nothing}
      <div id="main_report_score_bar">${gauge(Math.round(Number(counts.perc)), "Score")}</div>
      <p id="score_div"><b class="user_crt">${counts.user_correct}</b><span class="totl_mrks">/${counts.total_score}</span></p>
      ${data.isPending ? notFinal : nothing}
      <p class="accuracy_label soft">${data.attemptsText}</p>
    </section>
    ${review && html`<p class="solution_enrollement_title soft">Tap on the buttons below to see the answers</p>`}
    <div class="outcomes">
      ${ANSWER_BUTTONS.map(
        (button) => html`
          <button type="button" id="id_${button.outcome}" class="card circle_btn ${button.outcome}"
            ?disabled=${!review} @click=${() => review?.(button)}>
            ${icon(button.sign)}<b>${padLeft(counts[button.outcome])}</b> ${button.caption}
          </button>`,
      )}
    </div>
    ${data.scoreCard && scoreCard(data.scoreCard)}
    ${backButton(data.leave)}
  </div>`;

const scoreCard = (card: DatedScoreCard) => html`
  <ul class="test_summary_report grid">
    ${tilesOf(card).map(
      ({ value, caption, isPaid }) => html`
        <li class="card ${isPaid ? "ts_paid_user" : ""}"><b>${value}</b> <span class="soft">${caption}</span></li>`,
    )}
  </ul>`;
