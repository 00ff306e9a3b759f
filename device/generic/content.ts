import type { contentScreens } from "../../src/generic/content/screens";
import { material } from "../screens/material";
import { CHAPTER, GROUP, LECTURE, SUBJECT, TOPIC } from "../screens/places";
import type { Samples } from "./sample";

const lecture = { groupid: GROUP, catid: SUBJECT, courseid: CHAPTER, chapterid: TOPIC, resourceid: LECTURE };

const { EbookList, SupportDocsList, BookItem, NotesList, NotesItem } = material;

export const content = {
  Resource: { params: [lecture] },
  UnsubscribedResource: { params: [lecture] },
  BookItem,
  EbookList,
  SupportDocsList,
  NotesList,
  NotesItem: { from: "NotesList", params: [NotesItem.params[0]] },
  InfoList: {},
} satisfies Samples<typeof contentScreens>;
