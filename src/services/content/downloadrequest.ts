import { OBJECT_VIDEO, RESOURCE_PRESET } from "../../config/constants";
import { settings } from "../../config/settings";
import { portalAddress } from "../../core/portal";
import type { DownloadRequest } from "../../native";
import { OBJECT_USER_ID } from "../../session/session";
import { fileOf, type Item, isPageSet, pathOf } from "./contentfiles";

/** Where a download counts: its chapter or test collection, subject and group. */
interface Place {
  courseid: string;
  categoryid: string;
  groupid: string;
}

/**
 * Asks the native side for an item's file. With the taxonomy id of its subject the portal can check the
 * subscription. Without a message and a place the file comes quietly, as the quizzes of a lecture's breaks do.
 */
export function downloadRequest(item: Item, message = "", place?: Place, tid?: string): DownloadRequest {
  const { kind, version, format } = fileOf(item);
  const serverurl =
    kind === "quiz"
      ? portalAddress("/api/downloadquiz", { quizid: item.nid, auth: settings.AUTH_ENABLED })
      : portalAddress(`/api/download${OBJECT_VIDEO}${isPageSet(item) ? "/zip" : ""}`, {
          nid: item.nid,
          redirect: true,
          format,
          uid: OBJECT_USER_ID,
          auth: settings.AUTH_ENABLED,
          download: true,
          courseid: place?.courseid,
          cat_id: tid,
        });
  const file = request(item.nid, serverurl, pathOf(item, version), message);
  return { ...file, ...place, youtubeid: version, format, type: "content" };
}

export function posterRequest(nid: string, path: string, preset?: string): DownloadRequest {
  const file = request(nid, posterAddress(nid, preset), path);
  return { ...file, youtubeid: "", format: "", type: "poster" };
}

function request(objectid: string, serverurl: string, localurl: string, message = "") {
  const sync = settings.FILE_DOWNLOAD_ASYNC;
  return {
    objectid,
    objecttype: "resource",
    serverurl,
    localurl,
    message,
    sync,
    expiryduration: "",
    onComplete: "",
  };
}

export function posterAddress(nid: string, preset = RESOURCE_PRESET): string {
  return portalAddress("/api/downloadposter", { nid, preset, uid: OBJECT_USER_ID });
}
