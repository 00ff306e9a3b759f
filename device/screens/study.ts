import type { studyScreens } from "../../src/screens/study/screens";
import { CHAPTER, SUBJECT } from "./places";
import type { Samples } from "./sample";

export const study = {
  Category: { params: [SUBJECT] },
  Course: { from: "Category", params: [CHAPTER] },
  EbookList: { from: "Course", params: [CHAPTER] },
  SupportDocsList: { from: "Course" },
  BookItem: { from: "Category", params: [{}] },
  NotesList: {},
  InfoList: {},
} satisfies Samples<typeof studyScreens>;
