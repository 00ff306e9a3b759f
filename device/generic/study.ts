/*
 * Samples for browsing by subject and chapter; the chapter's screen is reached from the subject's.
 */
import type { studyScreens } from "../../src/generic/study/screens";
import { CHAPTER, SUBJECT } from "../screens/places";
import type { Samples } from "./sample";

export const study = {
  Category: { params: [SUBJECT] },
  SubscribedCategories: {},
  Course: { from: "Category", params: [CHAPTER] },
  ListAllQuizzes: {},
} satisfies Samples<typeof studyScreens>;
