import { logError } from "../../native/guard";
import { pause } from "../time/pause";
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

/** Typesets the formulas in the element. Without the typesetter they stay as the browser draws them. */
export async function typeset(element: Element): Promise<void> {
  for (const part of element.querySelectorAll(TOO_DEEP)) {
    const formula = part.closest("math");
    formula?.replaceWith(formula.textContent ?? "");
  }
  // A typeset formula keeps its source for screen readers.
  if (!element.querySelector(":not(mjx-assistive-mml) > math")) return;
  const mathjax = await load();
  await mathjax?.typesetPromise([element]);
  mathjax?.typesetClear([element]);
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
