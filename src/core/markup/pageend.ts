/** A typeset formula keeps its source, for screen readers. One in the words of another has its turn after that. */
const WAITING = "math:not([data-plain], math *, mjx-assistive-mml *)";

export const hasWaiting = (part: Element) => part.querySelector(WAITING) !== null;

/** The whole that scrolls with the box. */
export function pageOf(box: Element): HTMLElement {
  let page = box as HTMLElement;
  for (let around = page.parentElement; around && around !== document.body; around = around.parentElement) {
    if (/auto|scroll/.test(getComputedStyle(around).overflowY)) break;
    page = around;
  }
  return page;
}

/** The student reads these as the browser draws them, since the typesetter came late. */
const shown = new WeakSet<Element>();

interface Waiting {
  formulas: Element[];
  /** The upper edge of the first that the student may come to see, and hasn't yet. */
  top?: number;
}

/**
 * The formulas that wait below the window's upper edge, the highest first. Once there are none, those above it, upwards,
 * and those in the hidden part of an excerpt.
 */
export function waitingFormulas(page: HTMLElement): Waiting {
  const edge = Math.max(0, page.parentElement?.getBoundingClientRect().top ?? 0);
  const ends = new Map<Element | null, number>();
  const below: { formula: Element; top: number }[] = [];
  const others: Element[] = [];
  for (const formula of page.querySelectorAll(WAITING)) {
    const box = formula.closest(".markup");
    const end = ends.get(box) ?? endOf(box, page);
    ends.set(box, end);
    const { top, bottom } = formula.getBoundingClientRect();
    if (bottom > edge && top < end) below.push({ formula, top });
    else others.unshift(formula);
  }
  if (!below.length) return { formulas: others };
  below.sort((a, b) => a.top - b.top);
  const top = below.find(({ formula }) => !shown.has(formula))?.top;
  return { formulas: below.map(({ formula }) => formula), top };
}

/** An excerpt is lower than what it holds. In a list it leaves the box of its markup without a place of its own. */
function endOf(box: Element | null, page: Element): number {
  let end = Number.POSITIVE_INFINITY;
  for (let part = box; part && part !== page; part = part.parentElement) {
    for (const { bottom } of part.getClientRects()) end = Math.min(end, bottom);
  }
  return end;
}

/** The line before the formula may still move, when the formula turns out higher or wider. */
const LINE = 40;

/**
 * Lets the page end above the first formula that waits, so that nothing moves which a student reads or aims at. It keeps
 * its length, and with that the student's place.
 */
export function endAboveWaiting(page: HTMLElement): void {
  const { top } = waitingFormulas(page);
  if (top === undefined) return showWhole(page);
  const end = Math.max(0, top - page.getBoundingClientRect().top - LINE);
  const rest = page.scrollHeight - end;
  Object.assign(page.style, { overflowY: "clip", maxHeight: `${end}px`, marginBottom: `${rest}px` });
}

export function showWaiting(page: HTMLElement): void {
  for (const formula of page.querySelectorAll(WAITING)) shown.add(formula);
  showWhole(page);
}

export function showWhole({ style }: HTMLElement): void {
  Object.assign(style, { overflowY: "", maxHeight: "", marginBottom: "" });
}
