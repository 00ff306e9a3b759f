import { current, raise } from "./current";

/** Fills the window with the player. Unlike the browser's full screen, it leaves the breaks above it in sight. */
export function setPageFullScreen(isFull: boolean): void {
  if (isFull) scrollTo({ top: 0, behavior: "smooth" });
  document.documentElement.classList.toggle("player_fullscreen", isFull);
  current.isFullscreen = isFull;
}

export const isPageFullScreen = () => document.documentElement.classList.contains("player_fullscreen");

export function tellFullScreen(isFull: boolean): void {
  current.isFullscreen = isFull;
  raise(isFull ? "fullscreen" : "fullscreenexit");
}
