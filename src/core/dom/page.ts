import { html } from "lit-html";
import { platform } from "../../native";
import { showProgress } from "../life/progress";
import { drawTemplate } from "../markup/templates";

/** Gives the page a new, empty frame. */
export function replaceWrappers(): void {
  const wrapper = document.createElement("div");
  wrapper.id = "wrapper";
  const parts = html`
    <div id="header_wrapper"></div>
    <div id="content_wrapper"></div>
    <div id="footer_wrapper"></div>`;
  drawTemplate(parts, wrapper);
  noticeReading(wrapper);
  new ResizeObserver(showField).observe(wrapper);
  scroller()?.remove();
  // The frame goes in front of the open dialogs, which so keep lying above it.
  document.body.prepend(wrapper);
}

/** The same, with the progress indicator until the next screen has drawn. */
export function replaceBody(): void {
  replaceWrappers();
  showProgress();
}

/** What lies over the page gives way while the student reads on, until they turn back or reach the end. */
function noticeReading(frame: HTMLElement): void {
  let last = 0;
  const look = () => {
    const { scrollTop, scrollHeight, clientHeight } = frame;
    const isAtEnd = scrollTop + clientHeight > scrollHeight - 24;
    frame.classList.toggle("reading", scrollTop > last && !isAtEnd);
    last = scrollTop;
  };
  frame.addEventListener("scroll", look, { passive: true });
}

/** The keyboard makes the frame lower. The field that is being typed in must not end up under a bar. */
function showField(): void {
  const field = document.activeElement;
  if (field?.matches("input, select, textarea")) field.scrollIntoView({ block: "nearest" });
}

/** The frame scrolls, not the window. */
export const scroller = () => document.getElementById("wrapper");

export function scrollPage(top = 0): void {
  scroller()?.scrollTo(0, top);
}

export const input = (id: string) => document.getElementById(id) as HTMLInputElement;

export function hideMenuIcons(selectors: readonly string[]): void {
  setHidden(selectors, true);
}

export function showMenuIcons(selectors: readonly string[]): void {
  setHidden(selectors, false);
}

export function enableZoom(): void {
  setZoom(true, "width=device-width, user-scalable=yes");
}

export function disableZoom(): void {
  setZoom(false, "width=device-width, initial-scale=1, maximum-scale=1, user-scalable=no");
}

function setHidden(selectors: readonly string[], hidden: boolean): void {
  for (const selector of selectors) {
    for (const element of document.querySelectorAll<HTMLElement>(selector)) element.hidden = hidden;
  }
}

function setZoom(allowed: boolean, viewport: string): void {
  platform.enableZoom(allowed);
  document.querySelector('meta[name="viewport"]')?.setAttribute("content", viewport);
}
