/*
 * Finds one configured video and puts a player for it in the given area. The record comes from the
 * local store, and from the portal only when the store has none; its access status then decides
 * between playing, the denial and an error message. When the YouTube setting is on, a frame is
 * drawn instead and no record is looked up. The caller's signal bounds the life of the player.
 */
import { html } from "lit-html";
import { refuse } from "../../core/dialogs";
import { scrollPage } from "../../core/dom/page";
import { drawTemplate } from "../../core/markup/templates";
import { readRecord, saveRecord } from "../../core/objectstore";
import { makeHttpGetCall } from "../../core/portal";
import { list } from "../../core/shape";
import { platform } from "../../native";
import { showPlayer } from "../../player/screen/showplayer";
import { Resource } from "../../services/catalogue/records";
import { streamAddress } from "../../services/content/resource";
import { onAccessDenied } from "../../shell/entry/denied";
import { embedFrame } from "../../widgets/embedframe";
import { OBJECT_VIDEO, RESOURCE_ONLINE_FORMAT } from "../config/constants";
import { ERROR_MESSAGE, INTERNET_ERROR } from "../config/messages";
import { settings } from "../config/settings";
import { CONTROLLER } from "../controller";

/** Plays the build's video in the area. What keeps it from playing leaves the area as it is, for another try. */
export async function showHomePageVideo(area: Element, life: AbortSignal): Promise<void> {
  await CONTROLLER.loadServices("Resource");
  // The load above lets other code run, so by now the screen may be gone or a second tap may have
  // filled the area. Either ends the call here.
  if (life.aborted || area.querySelector(".player, iframe")) return;
  if (!platform.getNetworkState()) return void refuse(INTERNET_ERROR);
  if (settings.SHOW_HOMEPAGE_YOUTUBE_VIDEO) {
    return drawTemplate(html`${embedFrame("homepage_embed", "Video", settings.HOMEPAGE_YOUTUBE_URL)}`, area);
  }
  const video = settings.SHOW_HOMEPAGE_VIDEO ? homeVideo(settings.HOMEPAGE_VIDEO_NID) : undefined;
  // Without a video the status is undefined, neither 200 nor 403, so a missing record ends in the
  // error message.
  const status = video && CONTROLLER.getService("ContentUtils").getResourceStatus(video.nid, video.type, "");
  if (video && status === 200) loadVideo(area, video, life);
  else if (status === 403) onAccessDenied();
  else refuse(ERROR_MESSAGE);
}

/** The store holds it as a list, the way the portal sends it, or alone when it is also part of a course. */
function homeVideo(nid: string): Resource | undefined {
  const stored = readRecord(OBJECT_VIDEO, nid, list(Resource))?.[0];
  if (stored) return stored;
  const { status, data } = makeHttpGetCall("/api/getcontentfromid", { nid }, list(Resource));
  if (status !== 200 || !data?.length) return undefined;
  // Only a 200 answer with at least one record gets here, so after a failed or empty one the next
  // try asks the portal again.
  saveRecord(OBJECT_VIDEO, nid, data);
  return data[0];
}

function loadVideo(area: Element, video: Resource, life: AbortSignal): void {
  const renditions = CONTROLLER.getVariable("activeresourcepath") ?? {};
  // An empty map counts as none. The player then gets a single entry, this video's stream address
  // under the online format.
  const playerUrl = Object.keys(renditions).length
    ? renditions
    : { [RESOURCE_ONLINE_FORMAT]: streamAddress(video.nid) };
  const container = Object.assign(document.createElement("div"), { className: "player" });
  area.replaceChildren(container);
  const poster = settings.HOMEPAGE_VIDEO_POSTER_IMAGE;
  const player = showPlayer(container, video, { playerId: "homepagevideoplayer", playerUrl, poster });
  // A listener added after the abort would never run. showHomePageVideo checks the signal first
  // and nothing is awaited in between, so the player is tied to it in time.
  life.addEventListener("abort", () => player.dispose());
  scrollPage();
}
