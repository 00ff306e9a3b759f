/*
 * Gives catalogue data from the portal, from the store or from samples, depending on the service.
 * Subjects come back parsed, while groups and clipping breaks stay the JSON text that the platform
 * returned, so their callers have to parse it.
 */
import { childrenOf } from "../../core/objectstore";
import { portalAddress } from "../../core/portal";
import { OBJECT_CATEGORY, OBJECT_COURSE, OBJECT_GROUPS, OBJECT_PRESET } from "../../generic/config/constants";
import { settings } from "../../generic/config/settings";
import { subjectsRequest } from "../../generic/services/category";
import { type Json, parse, platform, type ReplyEnvelope } from "../../native";
import { Chapter } from "../../services/catalogue/records";
import { OBJECT_USER_ID } from "../../session/session";
import { sampleChapters, sampleTopics } from "./samples";

// These hand on the portal's envelope whatever its status: the caller judges it.

export class OnlineCategoryService {
  getAllCategories(): ReplyEnvelope | undefined {
    return this.getCategoriesForGroup(settings.CLIENT_GROUP);
  }

  getCategoriesForGroup(groupTitle: string): ReplyEnvelope | undefined {
    // subjectsRequest yields the arguments for portalAddress as a list, hence the spread.
    return parse(platform.makeHttpGetCall(portalAddress(...subjectsRequest(groupTitle))));
  }
}

export class OnlineChapterService {
  /**
   * The id is ignored: whatever the course, the same four sample topics come back.
   */
  getChaptersForCourse(_courseid?: string) {
    return { topic: sampleTopics() };
  }
}

export class MobileCourseService {
  getCoursesForCategory(catid: string, groupid = "") {
    // Read at each call, so a changed mode counts at once. In any mode but "mobile" the subject
    // and the group make no difference.
    if (settings.EXEC_MODE !== "mobile") return { chapter: sampleChapters() };
    return { chapter: childrenOf(OBJECT_CATEGORY, catid, OBJECT_COURSE, Chapter, groupid) };
  }
}

export class OnlineGroupService {
  getAllGroups(): Json<ReplyEnvelope> {
    const query = { uid: OBJECT_USER_ID, preset: OBJECT_PRESET };
    // With "groups" as the constant, the path becomes /api/getallgroups.
    return platform.makeHttpGetCall(portalAddress(`/api/getall${OBJECT_GROUPS}`, query));
  }
}

export class OnlineResourceService {
  getBreaksDataForResource(nid: string): Json<ReplyEnvelope> {
    const query = { clip_id: nid, uid: OBJECT_USER_ID, auth: settings.AUTH_ENABLED, preset: OBJECT_PRESET };
    return platform.makeHttpGetCall(portalAddress("/api/getclippingbreaks", query));
  }
}
