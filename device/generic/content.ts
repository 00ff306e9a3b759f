/*
 * Samples for the screens that show a topic's content. Several come ready from the shared
 * material, and the lecture and the quiz are found by the ids in places.
 */
import type { contentScreens } from "../../src/generic/content/screens";
import { Quiz } from "../../src/services/catalogue/quiz";
import { courseRecords } from "../content/course";
import { material } from "../screens/material";
import { CHAPTER, GROUP, LECTURE, QUIZ, SUBJECT, TOPIC } from "../screens/places";
import type { Samples } from "./sample";

const lecture = { groupid: GROUP, catid: SUBJECT, courseid: CHAPTER, chapterid: TOPIC, resourceid: LECTURE };

const { EbookList, SupportDocsList, BookItem, NotesList, NotesItem } = material;

/**
 * The count is set to 11 over the record's own. If Quiz gives nothing, the list is empty instead
 * of holding a null.
 */
const practice = [courseRecords().get(QUIZ)].flatMap((quiz) => Quiz({ ...quiz, question_count: 11 }) ?? []);

export const content = {
  Resource: { params: [lecture] },
  UnsubscribedResource: { params: [lecture] },
  BookItem,
  EbookList,
  QuizList: { from: "Course", params: [{ practice, certificate: [] }] },
  SupportDocsList,
  NotesList,
  NotesItem: { from: "NotesList", params: [NotesItem.params[0]] },
  InfoList: {},
} satisfies Samples<typeof contentScreens>;
