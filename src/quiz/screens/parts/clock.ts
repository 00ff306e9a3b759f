/*
 * Draws the time left into the `#countDown` element of the quiz area. `showOnClock` takes any
 * content lit-html can render, while `setProgress` passes it a ring and a text made from the
 * seconds.
 */
import { html, render } from "lit-html";
import { icon } from "../../../core/markup/icons";
import { padLeft } from "../../../core/time/dates";
import { quizArea } from "../../place/area";
import "./clock.css";

/** The two largest units. */
function timeLeftText(seconds: number): string {
  // 3725 seconds give 1 hr and 2 min, dropping the 5 seconds; 125 give 2 min and 5 sec.
  const [hours, minutes] = [Math.floor(seconds / 3600), padLeft(Math.floor(seconds / 60) % 60)];
  return hours ? `${padLeft(hours)} hr : ${minutes} min` : `${minutes} min : ${padLeft(seconds % 60)} sec`;
}

/** Writes into the clock's place on a question or on the summary, if either is on screen. */
export function showOnClock(content: unknown): void {
  const place = quizArea().querySelector<HTMLElement>("#countDown");
  if (!place) return;
  render(content, place);
  // The header may be hidden by class or by attribute, so both are removed.
  place.closest(".report_header")?.classList.remove("hidden");
  place.closest(".report_header")?.removeAttribute("hidden");
}

/**
 * `full` must be above zero, as it divides: 30 left of 120 fills the ring to 25 percent.
 */
export function setProgress(left: number, full: number): void {
  showOnClock(gametimer(left, full));
  quizArea().querySelector("#countDown")?.classList.add("with_ring");
}

const gametimer = (left: number, full: number) => html`
  <span class="ring circlePercent" style="--percent: ${Math.round((100 * left) / full)}">${icon("timer")}</span>
  <span class="counter counter_text" data-time=${left}>${timeLeftText(left)}</span>`;
