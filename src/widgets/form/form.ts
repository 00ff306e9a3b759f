import { html, type TemplateResult } from "lit-html";
import type { Text } from "../../core/dialogs";
import { icon } from "../../core/markup/icons";
import { drawTemplate } from "../../core/markup/templates";
import type { Entries } from "./rules";
import "./form.css";

/** The place for what went wrong with the whole form. */
export const errorArea = html`
  <div class="error error-div" role="alert" hidden>${icon("warning")}<p class="error-text"></p></div>`;

/** A form with one button. What the portal refuses shows between the fields and the button. */
export const form = (fields: TemplateResult, label: string, submit: (entries: Entries) => unknown) =>
  bareForm(html`${fields}${errorArea}<button class="button">${label}</button>`, submit);

/** A form whose content brings its own button. */
export function bareForm(content: TemplateResult, submit: (entries: Entries) => unknown): TemplateResult {
  const onSubmit = (event: SubmitEvent) => {
    event.preventDefault();
    // The keyboard goes, and a field that was being changed notices it.
    if (document.activeElement instanceof HTMLElement) document.activeElement.blur();
    clearErrors();
    submit(entriesOf(event.currentTarget as HTMLFormElement));
  };
  return html`<form novalidate @submit=${onSubmit}>${content}</form>`;
}

/** Keyboards add a blank after a suggestion. In a password it counts, and what couldn't be typed stays as it is. */
function entriesOf(form: HTMLFormElement): Entries {
  const entries = [...new FormData(form)] as [id: string, text: string][];
  const isTyped = (id: string) => id !== "password" && form.querySelector(`[name="${id}"]:read-write`);
  return Object.fromEntries(entries.map(([id, text]) => [id, isTyped(id) ? text.trim() : text]));
}

/** Tells what is wrong with a field, right below it. */
export function showFieldError(id: string, message: string): void {
  clearErrors();
  const box = document.createElement("p");
  box.id = "info_errmsg";
  box.className = "error info_errmsg_valid";
  box.textContent = message;
  document.getElementById(`${id}_id`)?.after(box);
  const field = document.getElementById(id);
  field?.setAttribute("aria-invalid", "true");
  field?.setAttribute("aria-describedby", box.id);
  field?.focus();
}

/** Fills the page's error area. */
export function showFormError(message: Text): void {
  const area = document.querySelector<HTMLElement>(".error-div");
  const text = area?.querySelector(".error-text");
  if (!area || !text) return;
  drawTemplate(html`${message}`, text);
  area.hidden = false;
  area.scrollIntoView({ block: "nearest" });
}

export function clearErrors(): void {
  document.querySelector(".info_errmsg_valid")?.remove();
  document.querySelector("[aria-invalid]")?.removeAttribute("aria-invalid");
  const area = document.querySelector<HTMLElement>(".error-div");
  if (area) area.hidden = true;
}
