import { list, number, type Shape } from "../../core/shape";

// The portal sends a figure as a number or as its text, and leaves out what is 0.

export const amount = (value: unknown): number => number(value) ?? 0;

/** A figure that stays "" until it is known. */
export const blankOrNumber = (value: unknown): number | "" => number(value) ?? "";

/** A list that may come as an object, keyed by position or by id. */
export function members<T>(entry: Shape<T>): Shape<T[]> {
  return (value) => list(entry)(typeof value === "object" && value ? Object.values(value) : value);
}

/** Ids also come from links, and go into addresses and file paths. */
export const isNid = (nid: string) => /^\d+$/.test(nid);
