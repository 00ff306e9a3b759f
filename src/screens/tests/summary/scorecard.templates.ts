/*
 * Renders the score card from values that the result screen has prepared. The score arrives either
 * as figures or as the portal's message: figures go through yourScore, a message is shown as it
 * is. Values that are undefined leave out their entry, so the same template serves a whole test, a
 * part of it and a result still pending.
 */
import { html, nothing } from "lit-html";
import { icon } from "../../../core/markup/icons";
import { nth } from "../../../core/time/dates";
import type { ScoreCard } from "../../../services/quiz/analysis";
import { subjectPicture } from "../../home/subjects/subjectpicture";
import { checkValue, percentage } from "./figures";

interface Card {
  /** The titles, from the narrowest to the test's own. */
  titles: string[];
  subject?: { nid: string; title: string };
  test_taken_date: string;
  /** Minutes. */
  total_time: number;
  time_taken: string;
  /** The marks of the whole test. */
  max_marks?: number;
  /** The portal's figures, or its message while it has none. */
  score: Partial<ScoreCard> | string;
}

export function scorecard_analysis(card: Card) {
  // The narrowest title becomes the heading and the rest lines below it: for a chapter its own
  // title, then the subject, then the test.
  const [title, ...above] = card.titles;
  // With a message there are no figures, so the three values are undefined and their entries
  // vanish.
  const { total_users, user_rank, reference_rank }: Partial<ScoreCard> =
    typeof card.score === "string" ? {} : card.score;
  const score = typeof card.score === "string" ? card.score : yourScore(card.score);
  // A rank of 0 counts as no rank and gives way to the reference rank; if that is 0 too, neither
  // entry appears.
  return html`
    <div class="card scorecard">
      <div class="scorecard_title_wrap">
        ${card.subject && subjectPicture(card.subject)}
        <div><h2>${title}</h2>${above.map((line) => html`<p class="soft">${line}</p>`)}</div>
      </div>
      <p class="scorecard_facts soft">
        <span>${icon("planner")}${card.test_taken_date}</span>
        <span>${icon("clock")}${card.total_time} mins</span>
        ${card.max_marks === undefined ? nothing : html`<span>${icon("test")}${checkValue(card.max_marks)} marks</span>`}
      </p>
      <dl class="sc_user_data">
        ${figure("Time Taken", card.time_taken)} ${figure("Students", total_users)}
        ${user_rank ? figure("Rank", user_rank) : figure("Reference Rank", reference_rank || undefined)}
      </dl>
      ${score && html`<div class="sc_user_data_pan">${score}</div>`}
    </div>`;
}

/** The portal may have no marks to tell. */
function yourScore({ user_score = 0, max_score, user_rank, percentile }: Partial<ScoreCard>) {
  // Covers a maximum of 0 as well. The template then omits the whole pane, and the percentage
  // below can rely on a maximum.
  if (!max_score) return undefined;
  // A percentile is shown only along with a rank: 91.6 becomes 92 and reads "92nd".
  const place = user_rank && percentile !== undefined ? Math.round(percentile) : undefined;
  return html`
    <h3>Your score</h3>
    <dl>
      ${figure("Score", `${checkValue(user_score)}/${checkValue(max_score)}`)}
      ${figure("Percentage", `${percentage(user_score, max_score)}%`)}
      ${place === undefined ? nothing : figure("Percentile", `${place}${nth(place)}`)}
    </dl>`;
}

/**
 * Only undefined leaves the entry out; a value of 0 is shown.
 */
const figure = (name: string, value: string | number | undefined) =>
  value === undefined ? nothing : html`<div><dt>${name}</dt><dd>${value}</dd></div>`;
