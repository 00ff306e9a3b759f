/*
 * Draws one note either as a textarea with its buttons or as a card that opens the textarea on a
 * tap. Both are rendered into the same `page` element, and `note` holds the last saved text
 * between them. Saving and deleting send the full record to the native part.
 */
import { html, render } from "lit-html";
import { corvane_confirm_dialog_show } from "../../core/dialogs";
import { findRecord } from "../../core/objectstore";
import { platform, stringify } from "../../native";
import type { PlacedNote } from "../../services/catalogue/notes";
import { Resource, Topic } from "../../services/catalogue/records";
import { OBJECT_USER_ID } from "../../session/session";
import "./noteeditor.css";

/** Draws a note into the element, ready to be edited. */
export function showNoteEditor(place: Element, placed: PlacedNote, onDeleted: () => void): void {
  const { nid, resourceid, originalDuration: duration } = placed;
  const topic = findRecord(placed.chapterid, Topic)?.title;
  const lecture = findRecord(resourceid, Resource)?.title;
  const page = Object.assign(document.createElement("main"), {
    className: "page narrow above_bar note_editor",
  });
  // Looked up on each call, as every switch to editing draws a new textarea.
  const editor = () => page.querySelector("textarea") as HTMLTextAreaElement;
  let { note } = placed;

  // "1" marks the note as deleted; the text sent along is the last saved one, not what is being
  // typed.
  const store = (remove: "0" | "1") =>
    platform.addOrUpdateNotes(
      stringify({ uid: OBJECT_USER_ID, duration, note, resourceid, nid, delete: remove }),
    );

  // Drawing comes first, since there is no textarea to focus or fill before it.
  function onNotesTextClick() {
    draw(true);
    editor().focus();
    // The student goes on writing behind it.
    editor().value = `${note} `;
  }

  function onNotesEditSubmit() {
    // Takes off just the one space added for editing: "abc" is shown as "abc " and saved as "abc".
    // It has to be read before `draw(false)` removes the textarea.
    note = editor().value.replace(/ $/, "");
    store("0");
    draw(false);
  }

  function onNotesDelete() {
    corvane_confirm_dialog_show("Are you sure you want to delete?", () => {
      store("1");
      onDeleted();
    });
  }

  // Cancel only draws the reading view, so typed text is dropped and `note` shows as last saved.
  function draw(isEditing: boolean) {
    const editing = html`
      <textarea class="card" aria-label="Note"></textarea>
      <div class="bottom_bar">
        <button type="button" class="button" @click=${onNotesEditSubmit}>Save</button>
        <button type="button" class="button outlined" @click=${onNotesDelete}>Delete</button>
        <button type="button" class="button outlined" @click=${() => draw(false)}>Cancel</button>
      </div>`;
    const reading = html`<button type="button" class="card note_text" aria-label=${`Edit: ${note}`}
      @click=${onNotesTextClick}>${note}</button>`;
    render(
      html`
        <header><h2>${topic}</h2><p class="soft">${lecture} · ${placed.duration}</p></header>
        ${isEditing ? editing : reading}`,
      page,
    );
  }

  // The page must be in the document before the editor opens, or the focus would have no effect.
  place.replaceChildren(page);
  onNotesTextClick();
}
