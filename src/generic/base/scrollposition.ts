import { scroller, scrollPage } from "../../core/dom/page";
import { chapterState } from "./chapterstate";

// The list from which a content or a quiz was opened, to which back returns.

/** Notes where a list stands that is left for one of its items. */
export function keepScrollPosition(): void {
  chapterState.SCROLL_POSITION = scroller()?.scrollTop;
}

export function restoreScrollPosition(): void {
  const top = chapterState.SCROLL_POSITION;
  if (top) scrollPage(top);
  chapterState.SCROLL_POSITION = undefined;
}

/** The learner has left by another way than back. */
export function forgetScrollPosition(): void {
  chapterState.SCROLL_POSITION = undefined;
}
