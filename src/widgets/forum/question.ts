import { html } from "lit-html";
import type { Group } from "../../services/catalogue/records";
import "./posts.css";

export const post_question_header = (groups: Group[], active: string, choose: (nid: string) => void) => html`
  <div id="askanexpert_selection_wrapper" class="tabs group_tabs" role="tablist">
    ${groups.map(
      ({ nid, title }) => html`
        <button type="button" role="tab" aria-selected=${nid === active} @click=${() => choose(nid)}>${title}</button>`,
    )}
  </div>`;

export const questionBox = (prompt: string) => html`
  <div id="question_text" class="post_text" contenteditable="true" role="textbox" aria-multiline="true"
    aria-label=${prompt} @blur=${tidy} @paste=${pasteWords} @drop=${(event: Event) => event.preventDefault()}></div>`;

/** The markup in the box. */
export const typedQuestion = () => document.getElementById("question_text")?.innerHTML ?? "";

/** An emptied field keeps a line break, which would hide its prompt. */
function tidy({ target }: Event): void {
  if (target instanceof Element && !target.textContent?.trim() && !target.querySelector("img"))
    target.replaceChildren();
}

/** What is in the box goes to other students, so the clipboard's markup stays out of it. */
function pasteWords(event: ClipboardEvent): void {
  event.preventDefault();
  document.execCommand("insertText", false, event.clipboardData?.getData("text/plain"));
}
