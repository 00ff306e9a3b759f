import { html, type TemplateResult } from "lit-html";
import { currentLife } from "../life/life";
import { endProgress } from "../life/progress";
import { icon } from "../markup/icons";
import { closeLayer, openLayer } from "./layer";

/** A string is shown as it stands, whatever it holds. Only our own templates are markup. */
export type Text = string | TemplateResult;

/**
 * Opens a dialog in place of an earlier one: there is one at a time. The title is its label. The progress indicator,
 * which would lie over it, closes.
 */
export function openDialog(
  title: Text,
  content: TemplateResult,
  className = "",
  life = currentLife(),
): HTMLElement {
  closeOpenDialog();
  endProgress();
  const dialog = openLayer(
    { id: "alert_dialog", class: className, "aria-labelledby": "alert_title" },
    html`<div id="alert_title">${title}</div>${content}`,
    life,
  );
  dialog.classList.toggle("closable", dialog.querySelector(".close_dialog") !== null);
  dialog.classList.toggle("buttonless", dialog.querySelector(".ui-button") === null);
  return dialog;
}

export function closeOpenDialog(): void {
  const dialog = document.getElementById("alert_dialog");
  if (dialog) closeLayer(dialog);
}

/**
 * For what takes the student to another screen: an open dialog closes together with this one. Closed before, it might
 * lead to a screen of its own.
 */
export function closeOnLeaving(): void {
  const dialog = document.getElementById("alert_dialog");
  if (dialog) currentLife().addEventListener("abort", () => closeLayer(dialog), { once: true });
}

/** Opens a text with buttons. Each closes the dialog, then does what it says. */
export function openChoices(
  text: Text,
  choices: Record<string, () => void>,
  life?: AbortSignal,
): HTMLElement {
  const choose = (run: () => void) => () => {
    closeOpenDialog();
    run();
  };
  const buttons = Object.entries(choices).map(([label, run]) => button(label, choose(run)));
  return openDialog(text, html`${buttons}`, "", life);
}

export const button = (label: string, run: () => void) => html`<button
  type="button" class="ui-button" @click=${run}><span class="ui-button-text">${label}</span></button>`;

export const closeButton = html`<button
  type="button" class="icon_button close_dialog" aria-label="Close" @click=${closeOpenDialog}>${icon("close")}</button>`;
