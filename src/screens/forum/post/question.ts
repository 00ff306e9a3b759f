/*
 * Checks a question and turns it into the request that posts it. Both steps depend on the same
 * setting for the source, so a source is checked when it is also sent. The request is built
 * without looking for gaps, so the check has to come first.
 */
import { OBJECT_CATEGORY_TITLE, OBJECT_COURSE_TITLE } from "../../../config/constants";
import { settings } from "../../../config/settings";
import { CONTROLLER } from "../../../core/controller";
import type { ForumRequest } from "../../../services/forum/service";
import { sourceError } from "../../../services/forum/source";
import { OBJECT_USER_ID } from "../../../session/session";
import type { Choice } from "../state";

/** The first thing that a question lacks; nothing when it can be posted. */
export function questionError(choice: Choice, forumtopic: string): string | undefined {
  if (!choice.TID) return `Please select any ${OBJECT_CATEGORY_TITLE}`;
  if (!choice.COURSEID) return `Please select any ${OBJECT_COURSE_TITLE}`;
  if (!forumtopic) return "Please type your query.";
  if (settings.SHOW_SELECT_SOURCE_POPUP) return sourceError(choice.SOURCE_OF_QUESTION, choice.other_source);
  return undefined;
}

export function getquestionData(choice: Choice, forumtopic: string): ForumRequest {
  return {
    uid: OBJECT_USER_ID,
    op: "add",
    group: settings.UNIQUE_GROUPS ? activeGroups().join(",") : choice.group,
    catid: choice.TID,
    cid: choice.COURSEID,
    ...(settings.SHOW_SELECT_SOURCE_POPUP && {
      source: choice.SOURCE_OF_QUESTION,
      other_source: choice.other_source,
    }),
    forumtopic,
  };
}

/**
 * Takes the groups whose status is the text "1". Groups 12 and 15 are sent as "12,15"; a result
 * that is no array gives an empty text.
 */
function activeGroups(): string[] {
  const groups = CONTROLLER.getService("User").getGroupsForUser(OBJECT_USER_ID);
  return Array.isArray(groups) ? groups.filter(({ status }) => status === "1").map(({ nid }) => nid) : [];
}
