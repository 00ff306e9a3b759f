import { CONTROLLER } from "../../../core/controller";
import { showProgress } from "../../../core/life/progress";
import { drawTemplate } from "../../../core/markup/templates";
import { type NoteActions, noteslist } from "../../../widgets/notes/noteslist";

/** Fills the page with the notes of the open chapter, else of the open subject. Needs "Course" and "Category". */
export function renderNotesList(actions: NoteActions): void {
  const { courseid, catid, groupid } = CONTROLLER.place;
  using _loading = showProgress();
  const topics = courseid
    ? CONTROLLER.getService("Course").getNotesForCourse(courseid).chapterToRender
    : CONTROLLER.getService("Category")
        .getNotesForCategory(catid, groupid)
        .chapter.flatMap(({ topic }) => topic);
  const content = document.getElementById("content_wrapper");
  if (content) drawTemplate(noteslist(topics, actions), content);
}
