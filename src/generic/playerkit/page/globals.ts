import type { PageTable } from "../bar/pages";
import type { FlashHost } from "../flash/component";

/** What a portal page defines for the kit. Read a value where it is used: the page may set it late. */
interface PageGlobals {
  static_server?: string;
  lang?: string;
  client_name?: string;
  /** The portal's words for a playlist and for a video. */
  playlist_const?: string;
  video?: string;
  durations?: PageTable;
  /** One more than there are pages. */
  totalpages?: number;
  halvorne_browser?: boolean;
  /** The id of the page's playlist, and the video that it is at. */
  curr_carousel?: string;
  curr_nid?: string;
  videoAdDefaultSettings?: Record<string, unknown>;
  FlashHost?: FlashHost;
  RESOURCE_PATH?: string;
  RESOURCE_POSTER_PATH?: string;
}

export const pageGlobals = window as PageGlobals;

export const isAndroid = () => /android/i.test(navigator.userAgent);
export const isIpad = () => /ipad/i.test(navigator.userAgent);

export const attribute = (element: Element, name: string) => element.getAttribute(name) ?? "";

/** The taps on these elements follow no link and go no further. */
export function takeTaps(selector: string, run: (element: Element) => void): void {
  for (const element of document.querySelectorAll(selector)) {
    element.addEventListener("click", (event) => {
      stopTap(event);
      run(element);
    });
  }
}

export function stopTap(event: Event): void {
  event.preventDefault();
  event.stopPropagation();
}
