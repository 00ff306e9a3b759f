/*
 * Holds the default settings a page passes to the bar: which buttons to show, their texts and the
 * page numbers.
 */
import { pageGlobals } from "../page/globals";

export type ButtonKey =
  | "playpause"
  | "controlbar"
  | "mute"
  | "volumebar"
  | "transcript"
  | "playagain"
  | "prev"
  | "pageindexdisplay"
  | "pageindexselect"
  | "next";

/** A button that isn't named is shown. */
export type ButtonModes = Partial<Record<ButtonKey, "show" | "hide" | "disable">>;

export const buttonsConfig: ButtonModes = {};

const titles = {
  playbuttontitle: "play",
  pausebuttontitle: "pause",
  volumeoffbuttontitle: "volume off",
  volumeonbuttontitle: "volume on",
  previousbuttontitle: "previous",
  nextbuttontitle: "next",
  playagainbuttontitle: "play again",
  pagenumberindicatortext: "Page",
  pagenumberdelimitertext: "of",
  fullscreentitle: "full screen",
  fullscreenexittitle: "exit full screen",
  transcriptbuttontitle: "transcript",
};

export type Titles = typeof titles & { totalpages?: number };

/**
 * Wrapped in an array because init takes the titles as the single element of one.
 */
export const titleConfig: [Titles] = [titles];

/**
 * A totalpages of 4 gives [1, 2, 3]. Without it the length is -1, which Array.from treats as 0, so
 * the list is empty.
 */
export const pagecounts = () =>
  Array.from({ length: (pageGlobals.totalpages ?? 0) - 1 }, (_, index) => index + 1);
