/*
 * Draws the items as an ordered list with a grip and two arrow buttons each. A press reports the
 * item's place and its target to `move`; nothing is reordered here, so the caller must draw again
 * with the new order.
 */
import { html } from "lit-html";
import { repeat } from "lit-html/directives/repeat.js";
import { type IconName, icon } from "../../../core/markup/icons";
import type { MatchRow } from "../../../services/quiz/question";
import { markup } from "../frame/markup";
import "./sequence.css";

/** The arrows serve keyboards, screen readers and all who would rather tap. */
export function put_in_sequence(order: readonly MatchRow[], move: (from: number, to: number) => void) {
  const arrow = (drawing: IconName, label: string, from: number, to: number) => {
    // `in` asks whether the index exists: from place 0 up is -1, from the last of four down is 4,
    // and neither does. The button is only marked as disabled, so it can keep the focus.
    const isPossible = to in order;
    return html`
      <button type="button" class="icon_button" aria-label=${label} aria-disabled=${!isPossible}
        @click=${() => isPossible && move(from, to)}>${icon(drawing)}</button>`;
  };
  const slide = (item: MatchRow, place: number) => html`<li class="slide">
      <span class="grip">${icon("grip")}</span>
      ${markup(item.question)}
      ${arrow("chevron-up", `Move up from place ${place + 1}`, place, place - 1)}
      ${arrow("chevron-down", `Move down from place ${place + 1}`, place, place + 1)}
    </li>`;
  // Keyed by `match_id`, a moved item keeps its own element, to which the view can return the
  // focus.
  return html`<ol id="sortable">${repeat(order, ({ match_id }) => match_id, slide)}</ol>`;
}
