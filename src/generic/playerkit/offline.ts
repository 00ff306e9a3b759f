/*
 * Plays a local file over the whole window, with path and poster taken from the page's globals.
 * The page initializes first and then shows the video; the player element is embedded before the
 * manager loads into it under the same id.
 */
import { html } from "lit-html";
import { VantoriaPlayerConfig } from "./flash/configuration";
import { pageGlobals } from "./page/globals";
import { KitManager } from "./player/manager";
import { embedPlayer } from "./player/showplayer";

const SHAPE = 15 / 9;

export function initPlayerInOfflineMode(): void {
  VantoriaPlayerConfig.initialize({ cloudUrl: "", playerKey: "", playerLogo: "", playerLogoUrl: "" });
  KitManager.init();
}

/**
 * A window of 1920 by 1080 is wider than the shape, so the width follows the height: 1792.8. One
 * of 1000 by 800 keeps its full width.
 */
export const playerWidth = (width: number, height: number) =>
  width / height > SHAPE ? 1.66 * height : width;

/** Plays the page's local file over the whole window. */
export function showvideo(): void {
  const { RESOURCE_PATH = "", RESOURCE_POSTER_PATH: poster } = pageGlobals;
  // The same function is passed each time, so showing a video again adds no second listener.
  addEventListener("resize", setPlayerBarPos);
  const size = { width: playerWidth(innerWidth, innerHeight), height: innerHeight };
  embedPlayer("_player", poster);
  const video = { playerId: "_player", playerUrl: { 480: RESOURCE_PATH }, defaultFormat: "480" };
  KitManager.load({ ...video, ...size, source: "upload", activePlayer: "http", playVideo: 1 });
}

export function setPlayerBarPos(): void {
  // The empty strip below a picture of full width: a window of 900 by 700 has a picture 540 high
  // and a margin of 80. In a wider window there is no strip, and the bar sits just above the
  // bottom edge.
  const margin = (innerHeight - innerWidth / SHAPE) / 2;
  document.getElementById("playerbar")?.style.setProperty("bottom", margin > 0 ? `${margin}px` : "0.2%");
}

/** A bare element, to try whether a device plays a stream by itself. */
export const testvideo = ({ videourl }: { videourl: string }) => html`
  <video
    id="my-video" class="video-js" controls preload="metadata" width="640" height="264"
    data-setup='{"nativeControlsForTouch": true}'
  >
    <source src=${videourl} type="application/x-mpegURL">
  </video>`;
