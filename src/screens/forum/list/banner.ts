import { scroller, scrollPage } from "../../../core/dom/page";
import { forumState } from "../state";

// The banner collapses by scrolling out of view, so that nothing jumps under the student's finger.

export function hideBanner(): void {
  scrollPage(document.getElementById("forum_banner")?.offsetHeight ?? 0);
  followBanner();
}

/** While the banner shows, the header is a part of it. */
export function followBanner(): void {
  forumState.isBannerCollapsed = (scroller()?.scrollTop ?? 0) > 0;
  document.getElementById("header")?.classList.toggle("on_banner", !forumState.isBannerCollapsed);
}
