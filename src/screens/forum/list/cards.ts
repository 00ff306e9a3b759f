/*
 * Prepares forum questions for display by adding the names that belong to their ids. A card keeps
 * all the question's fields, so it can be passed on wherever a question is expected.
 */
import { OBJECT_COURSE } from "../../../config/constants";
import { APP_USER_GROUPS } from "../../../config/groups";
import { settings } from "../../../config/settings";
import { CONTROLLER } from "../../../core/controller";
import { readRecord } from "../../../core/objectstore";
import { shortTitle } from "../../../services/catalogue/grouptitles";
import { Chapter } from "../../../services/catalogue/records";
import type { ForumQuestion } from "../../../services/forum/records";
import { forumSubjectsState } from "../../../services/forum/state";
import { OBJECT_USER_ID } from "../../../session/session";

/** A question with the names of where it belongs. The student's own are by "You". */
export interface Card extends ForumQuestion {
  grouptitle?: string;
  subjecttitle?: string;
  coursetitle?: string;
}

export function getQuestionDetails(questions: ForumQuestion[]): Card[] {
  // The setting decides which list of subjects the names come from. It is fetched once and serves
  // all the questions of the call.
  const subjects = settings.SHOW_ASKANEXPERT_SUB_TITLE
    ? forumSubjectsState.CATEGORIES_OBJECT
    : CONTROLLER.getService("Category").getAllCategories().subject;
  return questions.map((question) => {
    // A group, subject or chapter that isn't found leaves its title undefined; the question still
    // gets its card.
    const group = APP_USER_GROUPS.find(({ nid }) => nid === question.groups);
    const subject = subjects.find(({ tid }) => tid === question.subject);
    // The store is asked only when the question names a chapter.
    const chapter = question.course ? readRecord(OBJECT_COURSE, question.course, Chapter) : undefined;
    return {
      ...question,
      username: question.uid === OBJECT_USER_ID ? "You" : question.username,
      grouptitle: group && shortTitle(group),
      subjecttitle: subject?.title.toUpperCase(),
      coursetitle: chapter?.title.toUpperCase(),
    };
  });
}
