/*
 * Samples for a subject and one of its chapters. Many other samples start from the course.
 */
import type { studyScreens } from "../../src/screens/study/screens";
import { CHAPTER, SUBJECT } from "./places";
import type { Samples } from "./sample";

export const study = {
  Category: { params: [SUBJECT] },
  Course: { from: "Category", params: [CHAPTER] },
} satisfies Samples<typeof studyScreens>;
