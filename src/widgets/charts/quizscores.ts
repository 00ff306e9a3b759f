/*
 * Turns a chapter's tests into a page of cards: a line chart on top, then a card for each test in
 * the order given. `firstScorePoints` picks the chart's points, and without any the chart is left
 * out. `item` draws a test, which unfolds into its attempts if it has results. A tap on Review
 * hands that attempt back to the caller through `review`.
 */
import { html, nothing, type TemplateResult } from "lit-html";
import { MONTHS } from "../../config/constants";
import { icon } from "../../core/markup/icons";
import { notice } from "../../core/markup/notice";
import { getResultsTime, padLeft } from "../../core/time/dates";
import type { TakenTest } from "../../services/progress/progress";
import { type Attempt, inMilliseconds } from "../../services/quiz/attempt";
import { corvaneLineChart } from "./charts";
import "./quizscores.css";

/**
 * `life` goes on to the chart, and `review` gets the very attempt whose button was tapped.
 */
interface QuizScores {
  chap_title: string;
  certificate: readonly TakenTest[];
  /** What a chapter without tests says. */
  none: string;
  review(attempt: Attempt): void;
  life: AbortSignal;
}

/** The tests of a chapter: the first scores as a line, and each test with its attempts. */
export function dashboardquizitem({
  chap_title,
  certificate,
  none,
  review,
  life,
}: QuizScores): TemplateResult {
  const { labels, data } = firstScorePoints(certificate);
  const figures = { title: "Scores", labels, series: [{ label: "Score", data, colours: ["#0077b8"] }] };
  return html`
    <main class="page cards quiz_scores">
      <h2 class="dashboard_header_title">${chap_title}</h2>
      ${labels.length ? html`<div id="graph" class="card">${corvaneLineChart(figures, {}, life)}</div>` : nothing}
      ${certificate.map((test, place) => item(test, place, review))}
      ${certificate.length ? nothing : notice("test", none)}
    </main>`;
}

/** A test that wasn't taken has no point, and keeps its number. */
function firstScorePoints(tests: readonly Pick<TakenTest, "quiz_results">[]) {
  // The label comes from the place in the full list, before the gaps are dropped: of three tests
  // with the second not taken, the points are Q1 and Q3.
  const points = tests.flatMap(({ quiz_results: [first] }, place) =>
    first ? { label: `Q${place + 1}`, score: scoreOf(first) } : [],
  );
  return { labels: points.map(({ label }) => label), data: points.map(({ score }) => score) };
}

/**
 * A missing score counts as 0, and 66.6 becomes 67. The chart and the list of attempts share this,
 * so they show the same number.
 */
const scoreOf = ({ score }: Attempt) => Math.round(score || 0);

function item(test: TakenTest, place: number, review: QuizScores["review"]) {
  const { nid, title, attempts, quiz_results, show_results } = test;
  // More attempts than results means that some are still held back: 2 attempts with 1 result is
  // awaited, 0 with 0 isn't and reads "Score 0%".
  const isAwaited = attempts > quiz_results.length;
  // The heading and the bar go by the first attempt, as the chart does. A score below zero shows
  // as 0 here, while the attempt's own line keeps it.
  const score = Math.max(0, quiz_results[0]?.score || 0);
  const standing = isAwaited
    ? `Results will be announced after ${getResultsTime(show_results)}`
    : `Score ${Math.round(score)}%`;
  const head = html`
    <span class="chip">Q${place + 1}</span>
    <b>${title}</b>
    ${quiz_results.length ? icon("chevron-down") : nothing}
    <small class="soft"><span>Total attempts ${attempts}</span> <span>${standing}</span></small>
    ${isAwaited ? nothing : html`<progress aria-hidden="true" max="100" value=${score}></progress>`}`;
  // Without results there is nothing to unfold, so the card is a plain block with the same
  // heading.
  if (!quiz_results.length)
    return html`<div id=${nid} class="card"><div class="quiz_item">${head}</div></div>`;
  return html`
    <details id=${nid} class="card">
      <summary class="quiz_item">${head}</summary>
      ${quiz_results.map(
        (attempt, turn) => html`
          <p class="attempt_wrapper">
            Attempt ${turn + 1} on ${takenDate(attempt)} with score ${scoreOf(attempt)}%
            <button type="button" class="button quiet review-button" @click=${() => review(attempt)}>Review</button>
          </p>`,
      )}
    </details>`;
}

/** "05/Jan/2027". */
function takenDate({ time_start }: Attempt): string {
  // The day is that of the device's time zone.
  const date = new Date(inMilliseconds(time_start));
  return `${padLeft(date.getDate())}/${MONTHS[date.getMonth()]}/${date.getFullYear()}`;
}
