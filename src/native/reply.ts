import { guard } from "./guard";

declare const answer: unique symbol;

/** The name of a global function that the native side calls with its answer; "" when none is wanted. */
export type ReplyName<T> = string & { readonly [answer]?: (answer: T) => void };

// The native side may answer after the page has loaded again, so a name is never used twice.
const pageLoad = Date.now().toString(36);
let count = 0;

/** Puts a function on `window` until it has been called; a repeated one stays there. */
export function replyName<T>(run: (answer: T) => void, { repeated = false } = {}): ReplyName<T> {
  const name = `reply_${pageLoad}_${++count}`;
  const reply = guard(run.name || name, run);
  Reflect.set(window, name, (answer: T) => {
    if (!repeated) Reflect.deleteProperty(window, name);
    reply(answer);
  });
  return name;
}
