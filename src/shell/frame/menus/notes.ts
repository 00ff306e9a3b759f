import { CONTROLLER } from "../../../core/controller";
import { drawTemplate } from "../../../core/templates";
import { client } from "../../../native";
import { type NoteActions, noteslist } from "../../../widgets/notes/noteslist";

/** Fills the page with the notes of the open chapter, else of the open subject. Needs "Course" and "Category". */
export function renderNotesList(actions: NoteActions): void {
  const { courseid, catid, groupid } = CONTROLLER.place;
  client.showProgressBar("Loading...");
  const topics = courseid
    ? CONTROLLER.getService("Course").getNotesForCourse(courseid).chapterToRender
    : CONTROLLER.getService("Category")
        .getNotesForCategory(catid, groupid)
        .chapter.flatMap(({ topic }) => topic);
  client.closeProgressBar();
  const content = document.getElementById("content_wrapper");
  if (content) drawTemplate(noteslist(topics, actions), content);
}
