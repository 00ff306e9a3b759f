/*
 * Chooses what help a question can offer and shows it in a dialog. The choice is separate from the
 * display, so a caller can learn that there is nothing to offer before any dialog opens. From the
 * dialog a click can lead on to the solution, which replaces the help.
 */
import { html, nothing } from "lit-html";
import { closeDialog, closeLayer, openLayer } from "../../../core/dialogs";
import { shuffleArray } from "../../../core/lists";
import { icon, iconButton } from "../../../core/markup/icons";
import type { Question, Solution } from "../../../services/quiz/question";
import { isQuizBreak } from "../../place/area";
import { markup } from "./markup";
import { openSolution } from "./solution";
import "./help.css";

export const ENTER_CORRECT_ANSWER = "Please enter correct answer";

interface Help {
  hint?: string;
  solution?: Solution;
}

/** One of the hints, by chance, and the solution if its author gives it away. */
export function helpFor({ hints, solution }: Question): Help | undefined {
  // Hints without a value are passed over: of one empty and one filled hint, the filled one is
  // found in either order.
  const hint = shuffleArray(hints).find(({ value }) => value)?.value;
  const offered = solution?.show_solution ? solution : undefined;
  return hint || offered ? { hint, solution: offered } : undefined;
}

export function showHelpDialog({ hint, solution }: Help, chapter?: string): void {
  const earlier = document.getElementById("help_dialog");
  if (earlier) closeLayer(earlier);

  // In a break the quiz itself lies in a dialog.
  const closeAll = () => (isQuizBreak() ? closeLayer(dialog) : closeDialog());
  // Called while the dialog is drawn, it returns the click handler with the solution already
  // bound, so nothing opens before the click.
  const learnMore = (offered: Solution) => () => {
    closeAll();
    openSolution(offered, chapter);
  };
  // `closeAll` refers to this constant before it is set, which works because it runs from clicks,
  // after the assignment.
  const dialog = openLayer(
    { id: "help_dialog", class: "dialog", "aria-label": "Help" },
    html`
      ${icon("bulb")}
      ${iconButton("help_dialog_close", "close", "Close", () => closeLayer(dialog), { className: "close_dialog" })}
      ${hint ? html`<div id="hint_quiz"><b>Hint: </b>${markup(hint)}</div>` : nothing}
      ${
        solution
          ? html`<button type="button" id="show_solution_wrapper" class="button outlined" @click=${learnMore(solution)}>
              Click here to learn more
            </button>`
          : nothing
      }`,
  );
  // A click inside the dialog bubbles up here with another target and is ignored; only one on the
  // surrounding element itself closes.
  dialog.parentElement?.addEventListener("click", ({ target, currentTarget }) => {
    if (target === currentTarget) closeAll();
  });
}
