import { html } from "lit-html";
import { openChoices } from "../../core/dialogs";
import { icon } from "../../core/markup/icons";
import { drawTemplate } from "../../core/markup/templates";
import "./mark.css";

// What the bookmarks of lectures and of pages have in common.

export const TRY_LATER = "Something went wrong please try again later";

export const markIcon = (isMarked: boolean) => icon(isMarked ? "bookmark-filled" : "bookmark");

/** Shows on the buttons whether their lecture or page is bookmarked. */
export function setMark(selector: string, isMarked: boolean): void {
  for (const button of document.querySelectorAll(selector)) {
    button.setAttribute("aria-pressed", String(isMarked));
    drawTemplate(markIcon(isMarked), button);
  }
}

export function confirmRemoval(remove: () => void): void {
  const question = html`<h2>Remove Bookmark</h2><p>Are you sure you want to remove this bookmark ?</p>`;
  openChoices(question, { Ok: remove, Cancel: () => {} });
}
