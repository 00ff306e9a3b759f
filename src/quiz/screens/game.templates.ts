/*
 * Builds the lit-html markup a game shows around its questions: a notice with an optional clock,
 * the lives chip and the pause screen. The functions hold no state, so the caller draws them again
 * each second with a new number of seconds. `cooldown` combines the verdict on the last answer, a
 * clock and the player counts, and leaves out what it has no data for.
 */
import { html, nothing } from "lit-html";
import { icon } from "../../core/markup/icons";
import { convertSecondsToHHMMSS } from "../../core/time/dates";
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

/**
 * Leaving out `seconds` drops the clock, while 0 still draws one, hence the comparison with
 * `undefined`.
 */
export const waiting = (text: string, seconds?: number) => html`
  <section class="notice">${icon("timer")}<p>${text}</p>${seconds === undefined ? nothing : clock(seconds)}</section>`;

export const lives = ({ life_in_game }: Player) =>
  html`<p class="chip game_lives">Life : ${life_in_game}</p>`;

const VERDICTS = {
  wrong: "Your last answer was wrong!",
  skip: "You failed to provide an answer for the last question! Your result will not be considered.",
};

/**
 * A missing `last_answer` counts as correct, which shows the check icon and no sentence from
 * `VERDICTS`.
 */
const verdict = ({ life_in_game, last_answer = "correct" }: Player) => html`
  ${last_answer === "correct" ? nothing : html`<p>${VERDICTS[last_answer]}</p>`}
  <p class="game_verdict ${last_answer}">
    ${icon(last_answer === "correct" ? "check" : "cross")} Life Remaining : ${life_in_game}
  </p>`;

const cooldown_stats = ({ total_attempts, active_attempts }: NonNullable<Break["players"]>) => html`
  <p>Total Players : ${total_attempts}</p>
  <p>Active Players : ${active_attempts}</p>`;

/**
 * With 0 lives the verdict is left out.
 */
export const cooldown = (pause: Break) => html`
  <section id="cooldown_wrapper" class="notice">
    ${pause.life_in_game ? verdict(pause) : nothing}
    <p id="coolDown_text">
      ${pause.isNear ? html`Get Ready!<br />Next question starts in` : "Waiting for others to complete the question."}
    </p>
    ${clock(pause.left)}
    <div id="cool_down_stats" class="soft">${pause.players ? cooldown_stats(pause.players) : nothing}</div>
  </section>`;
