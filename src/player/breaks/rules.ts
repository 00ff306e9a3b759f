import type { BreakRecord } from "../../services/content/resource";

/** Seconds. A modal break waits for the student, and so does the one after the lecture. */
function hasTimedOut({ timeout, modal, breakPos }: BreakRecord, position: number): boolean {
  return modal !== "1" && breakPos !== "post" && Math.floor(position) >= Number.parseInt(timeout ?? "", 10);
}

/** Where breaks share a start, the student sees the last one that has something to show. */
export function breakToBeShown(records: readonly BreakRecord[], position: number, isOnline: boolean) {
  const shows = ({ type }: BreakRecord) => type !== "skip" && (type !== "html" || isOnline);
  return records.filter((record) => shows(record) && !hasTimedOut(record, position)).at(-1);
}

/** The address of the markup's frame. A parsed document runs and loads nothing. */
export function frameAddress(markup = ""): string | undefined {
  const frames = new DOMParser().parseFromString(markup, "text/html").querySelectorAll("iframe[src]");
  const addresses = Array.from(frames, (frame) => frame.getAttribute("src") ?? "");
  return addresses.find((src) => src.includes("//")) ?? addresses[0];
}

/** The first value in the query of that address. */
export function getBreakidFromQuestion(markup?: string): string | undefined {
  return frameAddress(markup)?.match(/=([^=&]*)/)?.[1] || undefined;
}
