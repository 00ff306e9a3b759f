import type { contentScreens } from "../../src/generic/content/screens";
import { CHAPTER, GROUP, LECTURE, SUBJECT, TOPIC } from "../screens/places";
import type { Samples } from "./sample";

const lecture = { groupid: GROUP, catid: SUBJECT, courseid: CHAPTER, chapterid: TOPIC, resourceid: LECTURE };

export const content = {
  Resource: { params: [lecture] },
  UnsubscribedResource: { params: [lecture] },
  BookItem: { params: [{}] },
  EbookList: { from: "Course" },
  SupportDocsList: { from: "Course" },
  NotesList: {},
  InfoList: {},
  Glossary: {},
  Downloads: {},
} satisfies Samples<typeof contentScreens>;
