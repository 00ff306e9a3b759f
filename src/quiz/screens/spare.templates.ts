import { html } from "lit-html";
import { convertToMinutes } from "../../core/time/dates";

type Rank = Record<"profile_image" | "first_name" | "last_name", string> &
  Record<"rank" | "score" | "total_score" | "time_taken", number>;

const rankRow = (entry: Rank) => html`
  <li class="row">
    <span class="mark">${entry.rank}</span>
    <img src=${entry.profile_image} alt="" width="40" height="40" />
    <p class="grow">${entry.first_name} ${entry.last_name}</p>
    <p>${entry.score}/${entry.total_score} <small>${convertToMinutes(entry.time_taken)}</small></p>
  </li>`;

/** The leaderboard, for a screen that opens games. */
export const gameresults = (toppers: Rank[], own?: Rank) => html`
  <section class="page lists">
    <h2>Toppers</h2>
    <ol class="list">${toppers.map(rankRow)}</ol>
    <h2>You</h2>
    ${own ? html`<ol class="list">${rankRow(own)}</ol>` : html`<p>No results to display</p>`}
  </section>`;
