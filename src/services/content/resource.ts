import { PORTAL_SERVER_DOMAIN } from "../../config/addresses";
import {
  API_VERSION,
  OBJECT_CATEGORY,
  OBJECT_PRESET,
  OBJECT_VIDEO,
  OBJECT_VIDEO_INDEX,
  RESOURCE_ONLINE_FORMAT,
  STREAM_TYPE,
  UNSUBSCRIBED_VIDEO_FORMAT,
} from "../../config/constants";
import { settings } from "../../config/settings";
import { CONTROLLER } from "../../core/controller";
import { childrenOf, readRecord } from "../../core/objectstore";
import { makeAsyncTaskCall, makeHttpGetCall, portalAddress, resultOf } from "../../core/portal";
import {
  dictionary,
  fromJson,
  id,
  list,
  number,
  oneOf,
  optional,
  record,
  type Shaped,
  text,
} from "../../core/shape";
import { platform, stringify } from "../../native";
import { OBJECT_USER_ID, USER_PRODUCT_TYPE } from "../../session/session";
import { Resource, Subject } from "../catalogue/records";
import { fileOf, pathOf } from "./contentfiles";
import { type PlayMode, playError, playMode } from "./playback";

const VIDEO_FEEDBACK = "videofeedback";
/** The result of every question that the portal doesn't answer as asked. */
const FAILED = { offline: "error", other: "error" } as const;

/** Where a resource plays: the mode with the address or, for "error", with the reason. */
type ResourcePath = [mode: PlayMode, addressOrReason: string];

/** What interrupts a lecture. */
export type BreakRecord = Shaped<typeof BreakRecord>;
const BreakRecord = record({
  breakId: id,
  type: oneOf("quiz", "question", "html", "skip"),
  /** Markup. */
  content: optional(text),
  /** The quiz of a quiz break. */
  breakContentId: optional(text),
  /** Where it starts, in milliseconds. */
  duration: text,
  /** Where it ends, in seconds. */
  timeout: optional(text),
  breakPos: optional(oneOf("pre", "mid", "post")),
  modal: optional(text),
  enableClose: optional(text),
});
const StoredBreaks = dictionary((json) => fromJson(json, BreakRecord));

/** The marks in a lecture. */
export type VideoIndex = Shaped<typeof VideoIndex>;
const VideoIndex = record({ items: list(record({ title: text, start_duration: number })) });

/** What a student thinks of a lecture. */
export type VideoFeedback = Shaped<typeof VideoFeedback>;
const VideoFeedback = record({
  feedback_id: id,
  vid: text,
  uid: text,
  /** "1" likes it. */
  status: oneOf("0", "1"),
  /** Unix seconds. */
  time: number,
  comments: list(record({ comment_id: id, comment_status: text })),
});

/** Single lectures and documents: where they play, and what belongs to them. */
export class MobileResourceService {
  /** Where a resource plays from. Whether the memory card allows it has been asked before. */
  getResourcePath(
    nid: string,
    courseid: string,
    catid: string,
    type: "content" | "supportdocs" = OBJECT_VIDEO,
    resource = readRecord(type, nid, Resource) ?? { nid, title: "", type: "Video", youtube_id: "" },
  ): ResourcePath {
    const { kind, version } = fileOf(resource);
    const file = CONTROLLER.getService("ContentUtils").isFileAvailable(nid, version, courseid, kind);
    const mode = playMode(USER_PRODUCT_TYPE, platform.getNetworkState(), file);
    CONTROLLER.setVariable("resourcemode", mode);
    if (mode === "error") return [mode, playError(USER_PRODUCT_TYPE, resource)];
    if (mode === "online") return [mode, streamAddress(nid, courseid, catid)];
    return [mode, `${platform.getLocalServerPath()}/${pathOf(resource, file.youtubeid || version)}`];
  }

  /** The portal's preview page, for students who have not bought the resource. */
  getUnsubscribedResourcePath(nid: string, version: string): string {
    const folder = settings.UNSUBSCRIBED_RES_PATH;
    return portalAddress(`${PORTAL_SERVER_DOMAIN}${folder || "/sites/all/includes"}/public_video.php`, {
      nid,
      format: UNSUBSCRIBED_VIDEO_FORMAT,
      uid: folder ? OBJECT_USER_ID : undefined,
      app: true,
      api_version: API_VERSION,
      youtube_id: version,
    });
  }

  /** The portal's record, in a list, for a resource that the store lacks. */
  getResourceInfoById(nid: string): Resource[] | "error" {
    const query = { nid, uid: OBJECT_USER_ID, preset: OBJECT_PRESET, version: API_VERSION };
    return resultOf(makeHttpGetCall("/api/getcontentfromid", query, list(Resource)), FAILED);
  }

  /** The same by itself. Nothing without network. */
  findOnPortal(nid: string): Resource | undefined {
    const found = this.getResourceInfoById(nid);
    return found === "error" ? undefined : found[0];
  }

  getIndexOfresource(nid: string): { videoindex: VideoIndex[] } {
    return { [OBJECT_VIDEO_INDEX]: childrenOf(OBJECT_VIDEO, nid, OBJECT_VIDEO_INDEX, VideoIndex) };
  }

  /** The breaks by their ids, from the device or else from the portal. */
  getBreaksDataForResource(nid: string): Record<string, BreakRecord> | "error" {
    const stored = Object.values(fromJson(platform.getClippingBreaks(nid), StoredBreaks) ?? {});
    if (stored.length) return Object.fromEntries(stored.map((pause) => [pause.breakId, pause]));
    const query = { clip_id: nid, uid: OBJECT_USER_ID, auth: settings.AUTH_ENABLED };
    return resultOf(makeHttpGetCall("/api/getclippingbreaks", query, dictionary(BreakRecord)), FAILED);
  }

  /** Calls back with the number of views by the resource's nid. */
  async getVideoViewedCount(
    nid: string,
    callback: (views: Record<string, number> | "error") => void,
  ): Promise<void> {
    const query = { nid, uid: OBJECT_USER_ID, auth: settings.AUTH_ENABLED };
    const reply = await makeAsyncTaskCall("get", "/api/videoview/count", query, "", dictionary(number));
    callback(resultOf(reply, FAILED));
  }

  /** The ratings of this student alone, who may share the device. */
  getVideoFeedback(nid: string): VideoFeedback[] {
    const feedback = childrenOf(OBJECT_VIDEO, nid, VIDEO_FEEDBACK, (json) =>
      fromJson(decodeURIComponent(text(json)), VideoFeedback),
    );
    return feedback.filter(({ uid }) => !uid || uid === OBJECT_USER_ID);
  }

  /** Replaces a record with the same id. */
  videoFeedbackSave(feedback: VideoFeedback): void {
    const { feedback_id, vid } = feedback;
    platform.saveObject(VIDEO_FEEDBACK, feedback_id, "content", encodeURIComponent(stringify(feedback)));
    platform.addRelation(OBJECT_VIDEO, vid, VIDEO_FEEDBACK, feedback_id);
  }
}

export function streamAddress(nid: string, courseid?: string, catid = ""): string {
  const isSigned = settings.VIDEO_AUTH_ENABLED;
  const address = portalAddress("/api/downloadcontent", {
    nid,
    redirect: true,
    format: RESOURCE_ONLINE_FORMAT,
    uid: OBJECT_USER_ID,
    auth: isSigned,
    courseid,
    cat_id: readRecord(OBJECT_CATEGORY, catid, Subject)?.tid,
    stream: STREAM_TYPE,
  });
  return isSigned ? platform.getAuthenticatedURL(address, "GET", "cloud") : address;
}
