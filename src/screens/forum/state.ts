import type { Chapter, Subject } from "../../services/catalogue/records";
import type { Card } from "./list/cards";

export type Mode = "All Questions" | "My Questions" | "Expert Answered Questions";

export interface Filter {
  group: string;
  /** "" where the class lacks the subject that was chosen before. */
  tid: string;
  chapters: string[];
}

/** How the list stood when it was left, and opens again. */
export interface ListPlace {
  mode: Mode;
  subjects?: Filter;
}

export interface OpenQuestion extends ListPlace {
  forumquestionswithcomments: Card;
}

export interface List extends ListPlace {
  SORT_VAL?: string;
}

/** What a question is filed under. */
export interface Choice {
  group: string;
  subjects: Subject[];
  TID: string;
  /** The chosen subject's chapters. */
  chapters?: Chapter[];
  COURSEID: string;
  SOURCE_OF_QUESTION: string;
  other_source: string;
}

export const newList = (place: ListPlace = { mode: "All Questions" }): List => ({
  mode: place.mode,
  subjects: place.subjects,
});

export const newChoice = (group = "", subjects: Subject[] = []): Choice => ({
  group,
  subjects,
  TID: "",
  COURSEID: "",
  SOURCE_OF_QUESTION: "",
  other_source: "",
});

export const forumState = {
  list: newList(),
  /** The chapters of the last filter. They outlast a sort and a change of mode, which drop the rest of it. */
  filterchapters: [] as string[],
  isBannerCollapsed: false,
  /** The question that the reply form and the expert's answers lead back to. */
  QUESTIONS_WITH_DATA: undefined as OpenQuestion | undefined,
  choice: newChoice(),
  /** Questions a day; "" while the portal hasn't said. */
  QUESTION_CONFIG: "",
};

/** The next visit begins with the banner and with all chapters. */
export function forgetList(): void {
  forumState.isBannerCollapsed = false;
  forumState.filterchapters = [];
}
