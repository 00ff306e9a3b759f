/*
 * Opens a layer with a description and an Ok button that closes it.
 */
import { html } from "lit-html";
import { button, closeLayer, openLayer } from "../../core/dialogs";
import { safeHtml } from "../../core/markup/safehtml";

/** A topic's description, over the whole window. */
export function showChapterDescription(markup: string): void {
  const close = () => {
    const open = document.getElementById("chap_description_dialog");
    if (open) closeLayer(open);
  };
  // Without this a second call would leave two layers with one id, and Ok would find only the
  // first.
  close();
  openLayer(
    { id: "chap_description_dialog", class: "solution_text", "aria-label": "Description" },
    html`${safeHtml(markup, "content")}${button("Ok", close)}`,
  );
}
