import { logError } from "../../native/guard";
import { pause } from "../time/pause";
import type { MathJax } from "./typesetter";

/** Nobody waits longer for formulas; they are drawn when the typesetter comes. */
const PATIENCE = 3000;

let loading: Promise<MathJax | undefined> | undefined;
let patience: Promise<void> | undefined;

/** Loads the formula typesetter and goes on: when it is there, when it fails, or after a short time. */
export function loadMathJax(callback: () => void): void {
  mathJaxInTime().then(() => callback());
}

/** Loads the typesetter for a student who is on the way to formulas. */
export function prepareMathJax(): void {
  getMathJax();
}

/** The typesetter, or nothing if it fails, or a student would wait too long for it. */
export function mathJaxInTime() {
  patience ??= pause(PATIENCE);
  return Promise.race([getMathJax(), patience]);
}

/** The typesetter, whenever it comes; nothing if it fails. */
export function getMathJax(): Promise<MathJax | undefined> {
  loading ??= import("./typesetter")
    .then(({ start }) => start())
    .catch((error) => {
      logError("The formula typesetter failed: ", error);
      return undefined;
    });
  return loading;
}
