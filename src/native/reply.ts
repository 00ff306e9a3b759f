declare const answer: unique symbol;

/** The name of a global function that the native side calls with its answer; "" when none is wanted. */
export type ReplyName<T> = string & { readonly [answer]?: (answer: T) => void };
