import type { PageTable } from "../bar/pages";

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
  RESOURCE_PATH?: string;
  RESOURCE_POSTER_PATH?: string;
}

export const pageGlobals = window as PageGlobals;

export const isAndroid = () => /android/i.test(navigator.userAgent);
export const isIpad = () => /ipad/i.test(navigator.userAgent);

export const attribute = (element: Element, name: string) => element.getAttribute(name) ?? "";

export function onTaps(selector: string, run: (tap: Event) => void): void {
  for (const element of document.querySelectorAll(selector)) element.addEventListener("click", run);
}

/** The tap follows no link and goes no further. Gives the element that listens for it. */
export function takeTap(tap: Event): Element {
  tap.preventDefault();
  tap.stopPropagation();
  return tap.currentTarget as Element;
}

/** Takes a tap that falls on one of these controls, by their selectors, and leaves any other alone. */
export function routeTap(tap: Event, actions: Record<string, (control: Element) => unknown>): void {
  for (const [selector, act] of Object.entries(actions)) {
    const control = (tap.target as Element).closest(selector);
    if (!control) continue;
    takeTap(tap);
    return void act(control);
  }
}
