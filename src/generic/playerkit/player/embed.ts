/*
 * Puts a player into the page in two steps that share `current.activePlayer`. `embedVideo` chooses
 * a kind from the device and the portal's wishes, notes it there and inserts the cleaned markup.
 * `createAdapter` reads that kind, or falls back on what the device can play, and puts an adapter
 * in a box of its own where the markup was.
 */
import { VantoriaPlayer } from "../flash/flashplayer";
import { testDevice } from "../page/cookies";
import { safeNodes } from "../page/markup";
import { YoutubePlayer } from "../youtube/youtubeplayer";
import type { KitAdapter } from "./adapter";
import { current } from "./current";
import { KitHtml5Player } from "./html5";
import { playerKind } from "./kind";
import { isOn, type PlayerParams } from "./params";

/** The box inside the page's element of the class "player". */
export function videoBox(): HTMLElement {
  const player = document.querySelector(".player");
  if (!player) throw new Error('The page has no element of the class "player"');
  return (
    player.querySelector<HTMLElement>(".video-player") ??
    player.appendChild(Object.assign(document.createElement("div"), { className: "video-player" }))
  );
}

/** Chooses the kind of player and puts its markup into the page. With `checkCookie` that has two variants. */
export function embedVideo(
  playerId: string,
  playerHtml: string,
  checkCookie: number | boolean,
  showFlashPlayer: number | boolean,
  mobile: string,
  streamType: string,
): void {
  const standing = document.getElementById(playerId);
  // An element that already stands is kept, and no kind is noted, unless the mobile player is
  // asked for.
  if (standing && !isOn(mobile)) return;
  const kind = playerKind(testDevice(), {
    checkCookie: !!checkCookie,
    showFlashPlayer: isOn(showFlashPlayer),
    mobile: isOn(mobile),
    streamType,
  });
  current.activePlayer = kind;
  // "A;;;B" gives A for "html5" and B for every other kind. A missing second part ends as empty
  // markup.
  const markup = checkCookie ? playerHtml.split(";;;")[kind === "html5" ? 0 : 1] : playerHtml;
  if (standing?.classList.contains("hidden")) standing.remove();
  videoBox().append(safeNodes(markup ?? "", "player"));
}

/** A player in the place of the page's element. An RTSP stream has none: the page's link opens it. */
export function createAdapter(params: PlayerParams): KitAdapter | undefined {
  const kind = current.activePlayer ?? (testDevice().html5 ? "html5" : "flash");
  if (params.source === "upload" && kind === "rtsp") return undefined;
  // The element leaves the page, but the reference stays, since its poster is still read for the
  // HTML5 player.
  const standing = document.getElementById(params.playerId);
  standing?.remove();
  const box = Object.assign(document.createElement("div"), { className: "player_box" });
  videoBox().prepend(box);
  if (params.source === "youtube") return new YoutubePlayer(box, params);
  // The video's own parameters can demand Flash here even when the noted kind is "html5".
  if (kind === "flash" || params.activePlayer?.startsWith("rtmp")) return new VantoriaPlayer(box, params);
  return new KitHtml5Player(box, params, standing?.getAttribute("poster") ?? "");
}

export function setPlayerSize({ width, height }: Pick<PlayerParams, "width" | "height">): void {
  const { style } = videoBox().closest(".player") as HTMLElement;
  // A size of 0 or none leaves the page's own style as it is.
  if (width) style.width = `${width}px`;
  if (height) style.height = `${height}px`;
}
