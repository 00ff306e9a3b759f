import { EXPERT } from "../../../config/forum";
import { readRecord } from "../../../core/objectstore";
import { OBJECT_CATEGORY } from "../../../generic/config/constants";
import { settings } from "../../../generic/config/settings";
import { CONTROLLER } from "../../../generic/controller";
import { getUserActiveGroupsofGroup } from "../../../generic/groups/groups";
import { Subject } from "../../../services/catalogue/records";
import { OBJECT_USER_ID } from "../../../session/session";
import { activeChapter } from "../../../shell/forum/forumview";
import { PAGE_SIZE } from "../../posts/paging";
import { activeGroup } from "../groups";

const ANSWERED = `${EXPERT} Answered Questions` as const;
export const MODES = ["All Questions", ANSWERED, "My Questions"] as const;
export type Mode = (typeof MODES)[number];

/** The ticked subjects, and at the same places the groups under which they were ticked. */
export type SubjectFilter = [tids: string[], groups: string[]];

/** How the list stands, and opens again after a thread. Pages count from 0. */
export interface ListPosition {
  mode: Mode;
  pagenum: number;
  subjects?: SubjectFilter;
}

/** Written by hand, since a filter within a chapter makes "category" stand twice. */
export function getQuestionData(mode: Mode, groups: readonly string[], tids?: readonly string[]): string {
  const courseid = activeChapter() || undefined;
  const catid = courseid && CONTROLLER.getVariable("activecatid");
  const fields = [
    ["uid", OBJECT_USER_ID],
    [
      "group",
      (settings.GET_ACTIVE_GROUPS_OF_GROUP ? getUserActiveGroupsofGroup(activeGroup()) : groups).join(","),
    ],
    ["category", catid ? readRecord(OBJECT_CATEGORY, catid, Subject)?.tid : undefined],
    ["courseid", courseid],
    ["filter", mode === "My Questions" ? "user" : "all"],
    ["expert", mode === ANSWERED ? "true" : undefined],
    ["category", tids?.join(",")],
    ["limit", String(PAGE_SIZE)],
  ];
  const given = fields.filter(([, value]) => value !== undefined);
  return `{${given.map(([key, value]) => `"${key}":${JSON.stringify(value)}`).join(",")}}`;
}
