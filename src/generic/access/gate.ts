import { refuse } from "../../core/dialogs";
import { readRecord } from "../../core/objectstore";
import { type FileStatus, platform, stringify } from "../../native";
import { logError } from "../../native/guard";
import { Catalogue, Subject } from "../../services/catalogue/records";
import { fileOf, type Item, isLink, isOnDevice } from "../../services/content/contentfiles";
import { OBJECT_USER_ID, USER_PRODUCT_TYPE } from "../../session/session";
import { checkSdCardCompatibility } from "../../shell/access/memorycard";
import { onAccessDenied } from "../../shell/entry/denied";
import { requireInternet } from "../../shell/frame/online";
import type { ResourceParams } from "../../shell/links/resourceparams";
import { ISAVAILABLE_HTML_TYPE, OBJECT_CATEGORY, OBJECT_VIDEO } from "../config/constants";
import {
  FILE_DOWNLOAD_IN_PROGRESS,
  FILE_NOT_AVAILABLE_AND_DOWNLOAD,
  FILE_NOT_AVALABLE_FOR_DOWNLOAD,
  RESOURCE_ERROR,
  UNSUBSCRIBED_RESOURCE_MESSAGE,
} from "../config/messages";
import { settings } from "../config/settings";
import { CONTROLLER } from "../controller";
import { showDownloadDialog } from "../downloads/dialogs";
import { decide, type GateKind, gateKind, type ItemType } from "./gaterule";
import { showUserSubscriptionError } from "./subscription";

export interface GateOptions {
  /** The video that is about to play. One that the learner hasn't bought shows its preview. */
  playing?: ResourceParams;
  /** The item is to be downloaded, not opened. */
  isDownload?: boolean;
  /** An e-book whose record stands among the contents. */
  isContent?: boolean;
  /** True for a chapter's task: the portal's answer holds, whatever the switches say. */
  isTask?: boolean;
}

/**
 * Whether an item may open now. Only false refuses, and the learner has then been told why. After the portal's yes,
 * the item's addresses are in `activeresourcepath`.
 */
export function isResourcePlayable(
  nid: string,
  courseid: string,
  type: ItemType,
  catid = "",
  options: GateOptions = {},
): boolean | undefined {
  try {
    CONTROLLER.setVariable("activeresourcepath", {});
    const stored = options.isContent ? OBJECT_VIDEO : type;
    const item = readRecord<Item>(stored, nid, Catalogue[stored]);
    if (!item) return undefined;
    const kind = gateKind(item, type);
    if (kind === "video" && !checkSdCardCompatibility(courseid, catid, nid, stored)) return false;

    const verdict = decide(
      kind,
      USER_PRODUCT_TYPE,
      platform.getNetworkState(),
      fileState(item, kind, courseid),
    );
    if (verdict === "portal") {
      return checkResourceStatus(item, courseid, readRecord(OBJECT_CATEGORY, catid, Subject)?.tid, options);
    }
    // A download that is under way can be paused or deleted.
    if (verdict === "wait") return options.isDownload || refuse(FILE_DOWNLOAD_IN_PROGRESS);
    if (verdict !== "download") return verdict && true;
    showDownloadDialog(FILE_NOT_AVAILABLE_AND_DOWNLOAD, item, courseid);
    return false;
  } catch (error) {
    logError("function : isResourcePlayable\n message:", error);
    return refuse(RESOURCE_ERROR);
  }
}

/** Whether the portal lets the learner have an item. */
function checkResourceStatus(
  item: Item,
  courseid: string,
  tid?: string,
  { playing, isDownload, isTask }: GateOptions = {},
): boolean {
  if (!requireInternet()) return false;
  const { nid, type = "" } = item;
  const isVideo = type === "Video";
  const service = CONTROLLER.getService("ContentUtils");
  const status = service.getResourceStatus(nid, type, courseid, isDownload, tid);
  if (isTask && status === 404 && isVideo && !isLink(item)) return refuse(RESOURCE_ERROR);
  if (isTask && status === 401 && isVideo && playing) {
    CONTROLLER.loadView("UnsubscribedResource", playing);
    return false;
  }
  switch (status) {
    case 200:
      return true;
    case 401:
      if (settings.SHOW_UNSUBSCRIBED_RES_MESSAGE) return refuse(UNSUBSCRIBED_RESOURCE_MESSAGE);
      if (playing && isVideo && !settings.HIDE_UNSUBSCRIBED_RESOURCE) {
        CONTROLLER.loadView("UnsubscribedResource", playing);
      } else showUserSubscriptionError();
      return false;
    case 403:
      if (isTask) onAccessDenied();
      else callAccessDenied();
      return false;
    case 404:
      // A link has no file on the portal.
      return isDownload ? refuse(FILE_NOT_AVALABLE_FOR_DOWNLOAD) : true;
    default: {
      // Without an answer, a quiz on the device opens as it does without network.
      const mayOpen = fileOf(item).kind === "quiz" && !isDownload;
      return (mayOpen && isOnDevice(fileState(item, "quiz", courseid))) || refuse(RESOURCE_ERROR);
    }
  }
}

/** The portal has refused the session: the learner signs in again. */
export function callAccessDenied(): void {
  platform.setPreference("saml_access_denied", "true");
  onAccessDenied();
  platform.setStatusAndNavigationBar(true);
}

const HUB_TILES = ["my_progress", "forum", "blogs", "my_activities", "announcements"];

/** Whether the learner has any subscription. Where that counts, the tiles of the hub turn grey without one. */
export function checkUserSubscription(): boolean {
  const hasAny = !["", "[]", "{}"].includes(platform.getUserSubscription(stringify({ uid: OBJECT_USER_ID })));
  if (!hasAny && settings.DENY_HOMEPAGEDATA_ACCESS) {
    for (const id of HUB_TILES)
      document.getElementById(id)?.firstElementChild?.classList.add("access_disabled");
  }
  return hasAny;
}

function fileState(item: Item, kind: GateKind, courseid: string): FileStatus {
  const { kind: fileKind, version } = fileOf(item);
  if (kind !== "page" && kind !== "package") {
    const asked = kind === "quiz" ? kind : fileKind;
    return CONTROLLER.getService("ContentUtils").isFileAvailable(item.nid, version, courseid, asked);
  }
  const access = settings.CHECK_SDCARD_CONTENT === "offline" ? "offline" : USER_PRODUCT_TYPE;
  return CONTROLLER.getService("ContentUtils").contentAvailable(
    item.nid,
    version,
    ISAVAILABLE_HTML_TYPE,
    access,
  );
}
