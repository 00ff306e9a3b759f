import { QUESTIONS_LIMIT } from "../../../config/forum";
import type { ForumRequest } from "../../../services/forum/service";
import { OBJECT_USER_ID } from "../../../session/session";
import type { List } from "../state";

/** What the portal is asked for a list. A filter's class takes the place of the student's groups. */
export function getQuestionData(
  { mode, subjects, SORT_VAL }: List,
  groups: string[],
  chapters: string[],
): ForumRequest {
  return {
    uid: OBJECT_USER_ID,
    group: subjects?.group || groups.join(","),
    courseid: chapters.join(",") || undefined,
    filter: mode === "My Questions" ? "user" : "all",
    expert: mode === "Expert Answered Questions" ? "true" : undefined,
    category: subjects?.tid,
    sort: SORT_VAL,
    limit: QUESTIONS_LIMIT,
  };
}
