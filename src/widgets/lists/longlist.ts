import type { TemplateResult } from "lit-html";
import { scroller } from "../../core/dom/page";
import { nextPicture } from "../../core/life/life";
import { drawTemplate } from "../../core/markup/templates";
import "./longlist.css";

/** So many rows leave a slow phone time for a tap or a swipe in between. */
const ROWS_AT_ONCE = 20;

/**
 * Fills the empty rows of a list that is in the page and scrolled to its place: those near the window at once, the
 * others frame by frame, the nearest first. `done` runs when all are there, unless the screen has gone before.
 */
export function fillRows(contents: (() => TemplateResult)[], life: AbortSignal, done: () => void): void {
  const waiting = rows()
    .map((row, index) => ({ row, content: contents[index], distance: distanceOf(row) }))
    .sort((a, b) => a.distance - b.distance);
  const fill = (count: number) => {
    if (life.aborted) return;
    for (const { row, content } of waiting.splice(0, count)) if (content) drawTemplate(content(), row);
    if (waiting.length) nextPicture().then(() => fill(ROWS_AT_ONCE));
    else done();
  };
  fill(Math.max(ROWS_AT_ONCE, waiting.filter(({ distance }) => distance < innerHeight).length));
}

/** Where the rows stood in the window. Titles wrap, so a scroll offset alone doesn't tell which were in sight. */
export type RowPlaces = readonly { top: number; height: number }[];

export function rowPlaces(): RowPlaces {
  return rows().map((row) => {
    const { top, height } = row.getBoundingClientRect();
    const borders = row.offsetHeight - row.clientHeight;
    return { top, height: height - borders };
  });
}

/** Scrolls the page to that offset, among rows as high as they were. */
export function scrollBack(offset: number, places: RowPlaces): void {
  const [first] = rows();
  rows().forEach((row, index) => {
    if (places[index]) row.style.setProperty("--row-height", `${places[index].height}px`);
  });
  const wrapper = scroller();
  wrapper?.scrollTo(0, offset);
  // What stands above the rows, out of sight, may have another height by now.
  const top = places[0]?.top ?? 0;
  if (first && top < 0) wrapper?.scrollBy(0, first.getBoundingClientRect().top - top);
}

function rows(): HTMLElement[] {
  return [...document.querySelectorAll<HTMLElement>(".long_list_row")];
}

/** How far a row is from the middle of the window. */
function distanceOf(row: Element): number {
  return Math.abs(row.getBoundingClientRect().top - innerHeight / 2);
}
