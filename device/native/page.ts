import { PORTAL } from "../portal/origin";

const calls = new Set<number>();

/** Calls a function that the page has published, after the running code has ended. */
export function callPage(name: string, answer: unknown, delay = 0) {
  const call = window.setTimeout(() => {
    calls.delete(call);
    const target: unknown = Reflect.get(window, name);
    if (typeof target === "function") target(answer);
  }, delay);
  calls.add(call);
}

/** A new device answers nothing that the one before was asked. */
export function dropCalls() {
  for (const call of calls) clearTimeout(call);
  calls.clear();
}

declare global {
  interface Window {
    /** Given by whoever shows the app in a window of its own. */
    resizeWindow?(size: { width: number; height: number }): void;
  }
}

/** Gives the screen the shape of a turned device; the browser then raises the resize. */
export function turnScreen(orientation: "portrait" | "landscape") {
  // In the demo and in the tests a frame stands for the device's screen.
  const frame = window.frameElement as HTMLElement | null;
  // To read its size, the page must be laid out.
  if (!frame && !window.resizeWindow) return;
  const [short = 0, long = 0] = [window.innerWidth, window.innerHeight].sort((a, b) => a - b);
  const [width, height] = orientation === "portrait" ? [short, long] : [long, short];
  if (frame) Object.assign(frame.style, { width: `${width}px`, height: `${height}px` });
  else window.resizeWindow?.({ width, height });
}

/** Shows the shop's own pages in place of the app. False for any other address, and in a test, whose page must stay. */
export function visitShop(url: string): boolean {
  if (!url.startsWith(PORTAL) || !location.pathname.endsWith(".html")) return false;
  const { pathname, searchParams } = new URL(url);
  const path = pathname === "/api/login/redirect" ? (searchParams.get("path") ?? "") : pathname;
  const isShop = /^\/(shop|search)\b/.test(path);
  if (isShop) location.assign(path);
  return isShop;
}
