import { whenSettled } from "./life";

/** An answer of the device. `forget` it when the page has given the device another one to keep. */
interface Kept<T> {
  (): T;
  forget(): void;
}

/**
 * For what a screen needs in many places while it opens: the device is asked once, and again as soon as anything else
 * could have changed the answer.
 */
export function keptWhileOpening<T>(ask: () => T): Kept<T> {
  let kept: { answer: T } | undefined;
  const forget = () => {
    kept = undefined;
  };
  const read = () => {
    if (!kept) {
      kept = { answer: ask() };
      queueMicrotask(() => whenSettled(forget));
    }
    return kept.answer;
  };
  return Object.assign(read, { forget });
}
