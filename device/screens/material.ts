/*
 * Samples for the screens with a chapter's books and notes, most of them opened from the course.
 */
import type { materialScreens } from "../../src/screens/material/screens";
import { BOOK, CHAPTER, GROUP, LECTURE, SUBJECT, TOPIC } from "./places";
import type { Samples } from "./sample";

/**
 * One note in the form the screen takes it. The list needs the same note in the platform's store,
 * in a slightly different form.
 */
const note = {
  nid: `temp_notes_${LECTURE}_7`,
  resourceid: LECTURE,
  chapterid: TOPIC,
  courseid: CHAPTER,
  catid: SUBJECT,
  groupid: GROUP,
  note: "Like charges repel.",
  originalDuration: "7",
  duration: "00:07m",
};

export const material = {
  EbookList: { from: "Course", params: [CHAPTER] },
  SupportDocsList: { from: "Course" },
  BookItem: {
    from: "Course",
    params: [
      { nid: BOOK, title: "Electric Charges and Fields: Notes", youtube_id: `v1-${BOOK}`, duration: "24" },
    ],
  },
  Books: { from: "Course", shows: false },
  NotesList: {
    from: "Course",
    // The fields after the spread win, so the stored duration is the plain "7" and not "00:07m".
    // It must be stored before the app starts for the list to have something to show.
    prepare: ({ platform }) =>
      platform.addOrUpdateNotes(JSON.stringify({ ...note, uid: "1001", duration: "7", delete: "0" })),
  },
  NotesItem: { from: "NotesList", params: [note, "Course"] },
  InfoList: {},
} satisfies Samples<typeof materialScreens>;
