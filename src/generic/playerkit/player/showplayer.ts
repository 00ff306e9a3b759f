import { PlayerBarManager } from "../bar/bar";
import { type ButtonModes, buttonsConfig, pagecounts, type Titles, titleConfig } from "../bar/config";
import { transcriptContainer } from "../items/transcript";
import { pageGlobals } from "../page/globals";
import { videoBox } from "./embed";
import { KitManager } from "./manager";
import type { BreakParams, PlayerParams } from "./params";

interface Options extends BreakParams {
  poster?: string;
  autoplay?: boolean;
  /** The player's own controls, the bar of a video in pages, or none. */
  playerbar?: "default" | "custom" | "none";
  width?: number;
  height?: number;
  buttons?: ButtonModes;
  titles?: Partial<Titles>;
  autohide?: boolean;
  disableplayerclick?: number;
}

/** Plays an uploaded video in the page's element of the class "player". */
export function showPlayer(
  playerId: string,
  playerUrl: PlayerParams["playerUrl"],
  options: Options = {},
): void {
  const { poster, autoplay, playerbar = "default", width, height, disableplayerclick = 1 } = options;
  KitManager.init();
  document.getElementById("playerbar")?.remove();
  embedPlayer(playerId, poster);
  if (playerbar === "custom") KitManager.addEvent("start", () => showCustomBar(options));
  // The bar comes with the first start, and until then something has to start the video.
  const controlbar = playerbar !== "none";
  const params = { playerId, playerUrl, width, height, controlbar, disableplayerclick, playVideo: autoplay };
  KitManager.load({ ...params, source: "upload", activePlayer: "http", defaultFormat: "720" }, options);
}

export function embedPlayer(id: string, poster = ""): void {
  const { outerHTML } = Object.assign(document.createElement("video"), { id, poster });
  KitManager.embedVideo(id, outerHTML, 0, 0, "false", "http");
}

function showCustomBar({ buttons, titles, autohide }: Options): void {
  const { currPlayer } = KitManager;
  if (!currPlayer || document.getElementById("playerbar")) return;
  currPlayer.params.controlbar = 0;
  currPlayer.showControls(false);
  videoBox().append(Object.assign(document.createElement("div"), { id: "playerbar" }));
  Object.assign(buttonsConfig, buttons);
  Object.assign(titleConfig[0], titles);
  const pages = pageGlobals.durations ?? {};
  PlayerBarManager.init("playerbar", buttonsConfig, pages, pagecounts(), titleConfig, transcriptContainer);
  if (!autohide) return;

  const hiding = setTimeout(PlayerBarManager.hidePlayerBar, 3000);
  const life = new AbortController();
  currPlayer.on("dispose", () => {
    clearTimeout(hiding);
    life.abort();
  });
  document.addEventListener("click", toggleBar, life);
}

function toggleBar(tap: Event): void {
  // The event's path tells, since a button that was drawn anew has left the page by now.
  const isAside = (part: EventTarget) =>
    part instanceof Element && part.matches(".player-bar-buttons, .break-content");
  if (tap.composedPath().some(isAside)) return;
  if (PlayerBarManager.isPlayerbarHidden()) PlayerBarManager.showPlayerBar();
  else PlayerBarManager.hidePlayerBar();
}
