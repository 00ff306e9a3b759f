import { html, nothing } from "lit-html";
import { icon } from "../../core/markup/icons";
import { convertSecondsToHHMMSS, convertToMinutes } from "../../core/time/dates";
import type { Player } from "../attempt/game";
import "./game.css";

/** The pause between two questions. */
export interface Break extends Player {
  /** Seconds. */
  left: number;
  isNear: boolean;
  players?: { total_attempts: number; active_attempts: number };
}

const clock = (seconds: number) =>
  html`<p id="coolDown_timer" class="game_clock" role="timer">${convertSecondsToHHMMSS(seconds).replaceAll(":", " : ")}</p>`;

export const waiting = (text: string, seconds?: number) => html`
  <section class="notice">${icon("timer")}<p>${text}</p>${seconds === undefined ? nothing : clock(seconds)}</section>`;

export const lives = ({ life_in_game }: Player) =>
  html`<p class="chip game_lives">Life : ${life_in_game}</p>`;

const VERDICTS = {
  wrong: "Your last answer was wrong!",
  skip: "You failed to provide an answer for the last question! Your result will not be considered.",
};

const verdict = ({ life_in_game, last_answer = "correct" }: Player) => html`
  ${last_answer === "correct" ? nothing : html`<p>${VERDICTS[last_answer]}</p>`}
  <p class="game_verdict ${last_answer}">
    ${icon(last_answer === "correct" ? "check" : "cross")} Life Remaining : ${life_in_game}
  </p>`;

const cooldown_stats = ({ total_attempts, active_attempts }: NonNullable<Break["players"]>) => html`
  <p>Total Players : ${total_attempts}</p>
  <p>Active Players : ${active_attempts}</p>`;

export const cooldown = (pause: Break) => html`
  <section id="cooldown_wrapper" class="notice">
    ${pause.life_in_game ? verdict(pause) : nothing}
    <p id="coolDown_text">
      ${pause.isNear ? html`Get Ready!<br />Next question starts in` : "Waiting for others to complete the question."}
    </p>
    ${clock(pause.left)}
    <div id="cool_down_stats" class="soft">${pause.players ? cooldown_stats(pause.players) : nothing}</div>
  </section>`;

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
