import { html } from "lit-html";
import { button, closeButton, openDialog } from "../../core/dialogs/box";
import { closeLayer, openLayer } from "../../core/dialogs/layer";
import { safeHtml } from "../../core/markup/safehtml";

// Dialogs for markup of the portal. They are apart from the others, since the sanitiser is the heaviest part of
// them and the first screens do without.

export function viewSyllabusDialog(title: string, description: string): void {
  openDialog(
    html`<h2>Syllabus</h2>`,
    html`${closeButton}<h3>${title}</h3>${safeHtml(description, "content")}`,
    "syllabus",
  );
}

/** Shows a solution that the portal sends as markup. */
export function showSolutionofTypeHtml(content: string): void {
  if (!content) return;
  const layer = openLayer(
    { class: "solution_text", "aria-label": "Solution" },
    html`${safeHtml(content, "content")}${button("OK", () => closeLayer(layer))}`,
  );
}
