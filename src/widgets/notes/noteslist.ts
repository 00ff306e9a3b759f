/*
 * Draws notes under their topic and lecture headings, in the order given. The actions pass down
 * unchanged from the list to each row, where a tap hands the whole note back to the caller. An
 * empty list of topics gives a notice instead.
 */
import { html } from "lit-html";
import { icon, iconButton } from "../../core/markup/icons";
import { notice } from "../../core/markup/notice";
import type { PlacedNote, TopicNotes } from "../../services/catalogue/notes";

export interface NoteActions {
  play(note: PlacedNote): void;
  edit(note: PlacedNote): void;
}

/** The notes of a chapter, or of all chapters of a subject, by topic and lecture. */
export const noteslist = (topics: TopicNotes[], actions: NoteActions) =>
  topics.length
    ? html`<main class="page lists">${topics.map((topic) => topicNotes(topic, actions))}</main>`
    : notice("note", "No Notes");

/**
 * A topic without lectures still shows its title, as only the outer list is checked for being
 * empty.
 */
const topicNotes = ({ title, content }: TopicNotes, actions: NoteActions) => html`
  <h2>${title}</h2>
  ${content.map(
    (lecture) => html`
      <h3 class="soft">${lecture.title}</h3>
      <div class="list">${lecture.notes.map((note) => noteRow(note, actions))}</div>`,
  )}`;

/**
 * Playing and editing are two buttons side by side, not one within the other, so a tap on the
 * pencil doesn't also play the note.
 */
const noteRow = (note: PlacedNote, { play, edit }: NoteActions) => html`
  <div class="row">
    <button type="button" class="grow" @click=${() => play(note)}>
      ${icon("note")}<span>${note.note}<small>${note.duration}</small></span>
    </button>
    ${iconButton(`edit_note_${note.nid}`, "edit", "Edit note", () => edit(note))}
  </div>`;
