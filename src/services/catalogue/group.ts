import { OBJECT_COURSE, OBJECT_GROUP, OBJECT_GROUPS, OBJECT_PRESET } from "../../config/constants";
import { readRecord, saveRecord } from "../../core/objectstore";
import { makeHttpGetCall } from "../../core/portal";
import { list } from "../../core/shape";
import { OBJECT_USER_ID } from "../../session/session";
import { listBelow } from "./catalogue";
import { Group, type ListOf } from "./records";

export class MobileGroupService {
  /** The chapters of all these groups, each once, in the order of the groups. */
  getCoursesForUserGroups(groupids: readonly string[]): ListOf<"chapter"> {
    const chapters = groupids.flatMap((groupid) => listBelow(OBJECT_GROUP, groupid, OBJECT_COURSE).chapter);
    return { chapter: [...new Map(chapters.map((chapter) => [chapter.nid, chapter])).values()] };
  }

  /** All groups that the portal has, as the device keeps them for the user, else from the portal. */
  getPortalGroups(): Group[] | undefined {
    return readRecord("usergroups", OBJECT_USER_ID, list(Group)) ?? this.getAllGroupsOnline();
  }

  /** Fetches the portal's groups and keeps them for the user. Nothing, and nothing kept, when it fails. */
  getAllGroupsOnline(): Group[] | undefined {
    const query = { uid: OBJECT_USER_ID, preset: OBJECT_PRESET };
    const { status, data } = makeHttpGetCall(`/api/getall${OBJECT_GROUPS}`, query, list(Group));
    if (status !== 200 || !data) return undefined;
    saveRecord("usergroups", OBJECT_USER_ID, data);
    return data;
  }

  getGroupFromId(nid: string): Group | false {
    const query = { nid, uid: OBJECT_USER_ID, preset: OBJECT_PRESET };
    const { status, data } = makeHttpGetCall("/api/getgroupfromid", query, Group);
    return status === 200 && data ? data : false;
  }
}
