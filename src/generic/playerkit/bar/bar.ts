/*
 * Builds the bar of a paged video and hides or shows the bar built last. A call for an unknown id,
 * or for an element that already has its bar, changes nothing; before the first bar, hiding and
 * showing do nothing.
 */
import { playerbar } from "./bar.templates";
import type { ButtonModes, Titles } from "./config";
import { type PageTable, pagesOf } from "./pages";
import { PlayerBar } from "./playerbar";
import "./bar.css";

/**
 * Holds the elements weakly, so this set keeps no removed one in memory.
 */
const built = new WeakSet<Element>();
let shown: HTMLElement | undefined;

export const PlayerBarManager = {
  /** Builds the bar in the element of that id, once. */
  init(
    container: string,
    modes: ButtonModes,
    durations: PageTable,
    pagecounts: number[],
    [titles]: [Titles],
    transcriptContainer?: HTMLElement,
  ): void {
    const element = document.getElementById(container);
    if (!element || built.has(element)) return;
    built.add(element);
    shown = element;
    new PlayerBar(element, modes, pagesOf(durations), pagecounts, titles, playerbar, transcriptContainer);
  },

  hidePlayerBar: () => shown?.classList.add("hidden"),
  showPlayerBar: () => shown?.classList.remove("hidden"),
  isPlayerbarHidden: () => shown?.classList.contains("hidden") ?? false,
};
