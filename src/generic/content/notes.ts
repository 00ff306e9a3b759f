import type { PlacedNote } from "../../services/catalogue/notes";
import { renderNotesList } from "../../shell/frame/menus/notes";
import { showNoteEditor } from "../../widgets/notes/noteeditor";
import type { NoteActions } from "../../widgets/notes/noteslist";
import { openContent } from "../access/opencontent";
import { isDue } from "../access/schedule";
import { platformView } from "../base/platformview";
import { NOTES_TITLE, OBJECT_SUPPORT_DOCS } from "../config/constants";
import { CONTROLLER } from "../controller";

export const NOTE_ACTIONS: NoteActions = {
  play({ catid, groupid, courseid, chapterid, resourceid, supportdoc, duration }) {
    const list = supportdoc ? { type: OBJECT_SUPPORT_DOCS, updateVideoViewHistory: "false" } : {};
    openContent({ catid, groupid, courseid, chapterid, resourceid, ...list, duration, mode: "notes" });
  },
  edit(note) {
    if (isDue(note)) CONTROLLER.loadView("NotesItem", note);
  },
};

/** The learner's notes on the videos of the open chapter, else of the open subject. */
export class NotesListView extends platformView {
  override getTitle(): string {
    return NOTES_TITLE;
  }

  protected override renderContent(): void {
    // The notes of a subject, too, open as if from a chapter.
    CONTROLLER.origin = { from: "Course" };
    renderNotesList(NOTE_ACTIONS);
  }

  override onBack(): void {
    const courseid = CONTROLLER.getVariable("activecourseid");
    const catid = CONTROLLER.getVariable("activecatid");
    if (courseid) CONTROLLER.loadView("Course", courseid);
    else if (catid) CONTROLLER.loadView("Category", catid);
    else CONTROLLER.loadView("SubscribedCategories");
  }
}

export class NotesItemView extends platformView<[note: PlacedNote]> {
  override getTitle(): string {
    return NOTES_TITLE;
  }

  protected override renderContent(placed: PlacedNote): void {
    const content = document.getElementById("content_wrapper");
    const note = placed.note.replace(/^[\n\t]+|[\n\t]+$/g, "");
    if (content) showNoteEditor(content, { ...placed, note }, () => this.onBack());
  }

  override onBack(): void {
    CONTROLLER.loadView("NotesList");
  }
}
