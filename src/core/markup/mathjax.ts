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

/** For a student who is on the way to formulas. */
export function prepareMathJax(): void {
  load();
}

/** Scripts of India, whose letters join. The typesetter sets signs side by side, but leaves words to the device's font. */
const JOINED = /[\u0900-\u0dff]/;

/** Typesets the formulas in the element. Without the typesetter they stay as the browser draws them. */
export async function typeset(element: Element): Promise<void> {
  for (const part of element.querySelectorAll(TOO_DEEP)) {
    const formula = part.closest("math");
    formula?.replaceWith(formula.textContent ?? "");
  }
  for (const sign of element.querySelectorAll("math :is(mi, mn, mo)")) {
    if (JOINED.test(sign.textContent ?? "")) sign.replaceWith(asWords(sign));
  }
  // A typeset formula keeps its source for screen readers.
  if (!element.querySelector(":not(mjx-assistive-mml) > math")) return;
  const mathjax = await load();
  await mathjax?.typesetPromise([element]);
  mathjax?.typesetClear([element]);
  for (const formula of element.querySelectorAll("mjx-container")) {
    // The browser takes no name from the MathML itself, and an option may have nothing else.
    const source = formula.querySelector("math");
    source?.setAttribute("aria-label", spokenFormula(source));
    leaveSwipes(formula.closest(".markup"));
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
