import { readRecord, saveRecord } from "../../core/objectstore";
import { makeAsyncTaskCall, type Query } from "../../core/portal";
import { list } from "../../core/shape";
import { platform } from "../../native";
import { resetAllCachedConstants } from "../../services/catalogue/cache";
import { MobileCategoryService } from "../../services/catalogue/category";
import { Group, Subject } from "../../services/catalogue/records";
import { OBJECT_USER_ID } from "../../session/session";
import { OBJECT_CATEGORIES, OBJECT_CATEGORY, OBJECT_GROUP, OBJECT_PRESET } from "../config/constants";
import { settings } from "../config/settings";
import { CONTROLLER } from "../controller";

const DROPPED = { description: undefined, price: undefined, external_id: undefined };

/** The path and the query of a group's subjects. */
export function subjectsRequest(groupTitle: string): [path: string, query: Query] {
  const query = { uid: OBJECT_USER_ID, preset: OBJECT_PRESET, groups: groupTitle, t: Date.now() };
  return [`/api/getall${OBJECT_CATEGORIES}`, query];
}

export class GenericCategoryService extends MobileCategoryService {
  /** Fetches and keeps a group's subjects, without what lies below them. A failure is only noted. Nothing calls this at present. */
  async getAllCategoriesOnline(groupid = ""): Promise<void> {
    await CONTROLLER.loadServices("Bootstrap");
    const bootstrap = CONTROLLER.getService("Bootstrap");
    const group = readRecord(OBJECT_GROUP, groupid, Group);
    const request = subjectsRequest(group?.title ?? settings.CLIENT_GROUP);
    const reply = await bootstrap.whenReady(
      () => makeAsyncTaskCall("get", ...request, "", list(Subject)),
      async () => false,
    );
    if (reply?.status !== 200 || !reply.data) return bootstrap.setBootstrapStatus("failed", group);
    for (const subject of reply.data) {
      saveRecord(
        OBJECT_CATEGORY,
        subject.nid,
        settings.LIMIT_BOOTSTRAP ? { ...subject, ...DROPPED } : subject,
      );
      if (group) platform.addRelation(OBJECT_GROUP, group.nid, OBJECT_CATEGORY, subject.nid);
    }
    resetAllCachedConstants();
  }
}
