/*
 * Shares a lecture from the phone. The lecture's five ids become a portal link, the platform is
 * asked for a short form of it, and its reply opens the share sheet with the words and the link.
 * The words are fetched when first needed and kept in shareState, and a default stands in when
 * none come.
 */
import { OBJECT_SERVER_DOMAIN } from "../../config/addresses";
import { DEFAULT_VIDEO_SHARE_MSG } from "../../config/messages";
import { settings } from "../../config/settings";
import { makeAsyncTaskCall, portalAddress } from "../../core/portal";
import { record, text } from "../../core/shape";
import { platform, replyName } from "../../native";
import { OBJECT_USER_ID } from "../../session/session";
import { requireInternet } from "../frame/online";
import type { ResourceParams } from "./resourceparams";
import { shareState } from "./sharestate";

const Messages = record({ video_share: text });

/** Opens the phone's share sheet with a few words and a short link to the lecture. */
export async function shareVideo(lecture: ResourceParams): Promise<void> {
  if (!requireInternet()) return;
  const { groupid, catid, courseid, chapterid, resourceid, chapterTitle = "" } = lecture;
  // The order matters, because parseSharedLink reads the ids by position and takes the last as the
  // resource. Encoding keeps a slash inside an id from adding a segment.
  const path = [groupid, catid, courseid, chapterid, resourceid].map(encodeURIComponent).join("/");
  const link = portalAddress(`${OBJECT_SERVER_DOMAIN}/share/${path}`, { uid: OBJECT_USER_ID });
  const words = (await getVideoShareMessage()).split("@topic@").join(chapterTitle);
  const onGetDynamicLinkComplete = (short: string) => shareURL("Video Share", `${words} ${short || link}`);
  platform.getDynamicLink(link, replyName(onGetDynamicLinkComplete));
}

function shareURL(subject: string, body: string): void {
  platform.share(subject, body);
}

/** Whether the texts have come. */
async function getSocialShareMessages(): Promise<boolean> {
  if (!platform.getNetworkState()) return false;
  const { status, data } = await makeAsyncTaskCall("get", settings.SOCIAL_SHARE_JSON_URL, {}, "", Messages);
  // A failed answer leaves false here, so the next share asks again.
  shareState.SOCIAL_SHARE_MESSAGES = (status === 200 && data) || false;
  return shareState.SOCIAL_SHARE_MESSAGES !== false;
}

async function getVideoShareMessage(): Promise<string> {
  // Asked anew after the fetch, which may have filled the state. An empty text counts as unknown.
  const known = () => shareState.SOCIAL_SHARE_MESSAGES && shareState.SOCIAL_SHARE_MESSAGES.video_share;
  if (!known()) await getSocialShareMessages();
  return known() || DEFAULT_VIDEO_SHARE_MSG;
}
