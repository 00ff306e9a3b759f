import { noChange } from "lit-html";
import { Directive, directive, type ElementPart } from "lit-html/directive.js";
import { logError } from "../../native/guard";
import { pause } from "../time/pause";
import { spokenFormula } from "./spoken";
import type { MathJax } from "./typesetter";

/** Nobody waits longer for formulas; they are drawn when the typesetter comes. */
const PATIENCE = 3000;

let loading: Promise<MathJax | undefined> | undefined;

/** Loads the formula typesetter and goes on: when it is there, when it fails, or after a short time. */
export function loadMathJax(callback: () => void): void {
  Promise.race([load(), pause(PATIENCE)]).then(callback);
}

/** A part of a formula that lies deeper than any real one. The browser breaks down over what is drawn for it. */
const TOO_DEEP = `math${" > *".repeat(41)}`;

/** Loads the typesetter for a student who is on the way to formulas. */
export function prepareMathJax(): void {
  load();
}

/** Scripts of India, whose letters join. The typesetter sets signs side by side, but leaves words to the device's font. */
const JOINED = /[\u0900-\u0dff]/;

/** Boxes that a template has just drawn. */
const drawn: HTMLElement[] = [];

/** In the tag of an element, it typesets the formulas before the student sees them, if the typesetter is there. */
export const formulas = directive(
  class extends Directive {
    override render() {
      return noChange;
    }

    override update({ element }: ElementPart) {
      // All at once, when they have their content and their place on the page: each measures it anew.
      if (drawn.push(element as HTMLElement) === 1) queueMicrotask(() => typeset(drawn.splice(0)));
      return noChange;
    }
  },
);

/** Typesets the formulas in the boxes. Without the typesetter they stay as the browser draws them. */
async function typeset(boxes: HTMLElement[]): Promise<void> {
  // A typeset formula keeps its source for screen readers.
  const elements = boxes.filter((box) => box.querySelector(":not(mjx-assistive-mml) > math"));
  if (!elements.length) return;
  for (const element of elements) prepare(element);
  const mathjax = await load();
  if (!mathjax) return;
  // A rare sign is fetched first. Nobody should read, and aim at, what is about to move.
  show(elements, false);
  await mathjax.typesetPromise(elements).finally(() => show(elements, true));
  mathjax.typesetClear(elements);
  for (const formula of elements.flatMap((element) => [...element.querySelectorAll("mjx-container")])) {
    // The browser takes no name from the MathML itself, and an option may have nothing else.
    const source = formula.querySelector("math");
    source?.setAttribute("aria-label", spokenFormula(source));
    leaveSwipes(formula.closest(".markup"));
  }
}

function show(elements: HTMLElement[], isShown: boolean): void {
  for (const { style } of elements) style.visibility = isShown ? "" : "hidden";
}

function prepare(element: Element): void {
  for (const part of element.querySelectorAll(TOO_DEEP)) {
    const formula = part.closest("math");
    formula?.replaceWith(formula.textContent ?? "");
  }
  for (const sign of element.querySelectorAll("math :is(mi, mn, mo)")) {
    if (JOINED.test(sign.textContent ?? "")) sign.replaceWith(asWords(sign));
  }
}

/** The font of a sign reaches some pixels below it. For them a swipe would scroll the formula's box, not the page. */
function leaveSwipes(box: HTMLElement | null): void {
  if (box && box.scrollHeight - box.clientHeight < 20) box.style.overflowY = "hidden";
}

function asWords({ namespaceURI, childNodes }: Element): Element {
  const words = document.createElementNS(namespaceURI, "mtext");
  words.append(...childNodes);
  return words;
}

function load(): Promise<MathJax | undefined> {
  loading ??= import("./typesetter")
    .then(({ start }) => start())
    .catch((error) => {
      logError("The formula typesetter failed: ", error);
      return undefined;
    });
  return loading;
}
