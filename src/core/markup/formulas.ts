import { noChange } from "lit-html";
import { Directive, directive, type ElementPart } from "lit-html/directive.js";
import { logError } from "../../native/guard";
import { spareMoment } from "../life/life";
import { prepareFormulas } from "./cleanformulas";
import { getMathJax, mathJaxInTime } from "./mathjax";
import { endAboveWaiting, hasWaiting, pageOf, showWaiting, showWhole, waitingFormulas } from "./pageend";
import { spokenFormula } from "./spoken";
import type { MathJax } from "./typesetter";

/** Milliseconds in which a page gets its first formulas without a pause. */
const FIRST = 200;

/** Milliseconds of work on the others between two moments in which a tap is answered. */
const SOME = 100;

/** How many formulas the device sets in that time, as far as the last ones tell. */
let pace = 4;

/** Boxes that a template has just drawn. */
const drawn: HTMLElement[] = [];

/** In the tag of an element, it typesets the formulas before the student sees them, if the typesetter is there. */
export const formulas = directive(
  class extends Directive {
    override render() {
      return noChange;
    }

    override update({ element }: ElementPart) {
      // All at once, when they have their content and their place on the page.
      if (drawn.push(element as HTMLElement) === 1) queueMicrotask(typesetDrawn);
      return noChange;
    }
  },
);

function typesetDrawn(): void {
  const boxes = drawn.splice(0).filter(hasWaiting);
  for (const box of boxes) prepareFormulas(box);
  for (const page of new Set(boxes.map(pageOf))) typesetPage(page);
}

/** Whatever is drawn on one of them meanwhile, perhaps by the next screen, is typeset with it. */
const underWay = new Set<HTMLElement>();

/**
 * Typesets a page from where the student looks, and ends it above what is still to come. What is marked with
 * `data-formulas="at once"` shows with all of them. Without the typesetter they stay as the browser draws them.
 */
async function typesetPage(page: HTMLElement): Promise<void> {
  endAboveWaiting(page);
  // Meanwhile another screen may take the place of the formulas, or an answer of the portal comes above them.
  const changes = new MutationObserver(() => endAboveWaiting(page));
  changes.observe(page, { childList: true, subtree: true });
  const inTime = await mathJaxInTime();
  changes.disconnect();
  if (!inTime) showWaiting(page);
  const typesetter = inTime ?? (await getMathJax());
  if (!typesetter || underWay.has(page)) return;
  underWay.add(page);
  try {
    await typesetAll(page, typesetter);
  } finally {
    underWay.delete(page);
    showWhole(page);
  }
}

async function typesetAll(page: HTMLElement, typesetter: MathJax): Promise<void> {
  const begun = performance.now();
  while (page.isConnected) {
    const free = waitingFormulas(page).formulas.filter(isFree);
    if (!free.length) return;
    const isWhole = page.querySelector('[data-formulas="at once"]');
    await typeset(typesetter, isWhole ? free : free.slice(0, pace));
    endAboveWaiting(page);
    if (performance.now() - begun > FIRST) await spareMoment();
  }
}

/** A page may lie within another, such as a list that scrolls sideways. */
const isFree = (formula: Element) => !formula.parentElement?.matches(".typesetting");

async function typeset(typesetter: MathJax, waiting: Element[]): Promise<void> {
  const begun = performance.now();
  const places = waiting.map(placeFor);
  await typesetter.typesetPromise(places).catch((error) => logError("Formulas couldn't be typeset: ", error));
  typesetter.typesetClear(places);
  const boxes = new Set(places.map((place) => place.closest<HTMLElement>(".markup")));
  for (const [index, place] of places.entries()) finish(place, waiting[index]);
  for (const box of boxes) leaveSwipes(box);
  pace = Math.max(1, Math.round((waiting.length * SOME) / (performance.now() - begun)));
  // The signs are as wide as their font makes them.
  if (document.fonts.status === "loading") await document.fonts.ready;
}

/** The typesetter looks for formulas within an element. */
function placeFor(formula: Element): Element {
  const place = document.createElement("span");
  place.className = "typesetting";
  formula.replaceWith(place);
  place.append(formula);
  return place;
}

/** A formula that the typesetter doesn't understand stays as the browser draws it. */
function finish(place: Element, formula: Element): void {
  const source = place.querySelector("mjx-assistive-mml > math");
  if (source && !place.querySelector("[data-mjx-error], mjx-merror")) {
    // The browser takes no name from the MathML itself, and an option may have nothing else.
    source.setAttribute("aria-label", spokenFormula(source));
    place.replaceWith(...place.childNodes);
  } else {
    formula.setAttribute("data-plain", "");
    place.replaceWith(formula);
  }
}

/** The font of a sign reaches some pixels below it. For them a swipe would scroll the formula's box, not the page. */
function leaveSwipes(box: HTMLElement | null): void {
  if (box && box.scrollHeight - box.clientHeight < 20) box.style.overflowY = "hidden";
}
