import type { Accounts } from "./accounts";

export type Fields = Partial<Record<string, string>>;

export interface Request {
  query: Fields;
  body: Fields;
}

/** A text goes out as it is, all other data as JSON. */
export type Reply = [status: number, data?: unknown];

/** Answers by path. */
export type Routes = Record<string, (request: Request) => Reply>;

/** What the portal gives to each of its areas. */
export interface Surroundings {
  accounts: Accounts;
  /** Milliseconds on the portal's clock. */
  now(): number;
  /** Delivers a message to the student's phone. */
  sendText(text: string): void;
  /** The area's own data, plain JSON that its routes change in place. It outlives a reload; a reset brings `first` back. */
  keep<T extends object>(first: T): T;
}

/** Each file in `areas/` exports one as `routes`. */
export type Area = (surroundings: Surroundings) => Routes;

/** Bodies cross URI-encoded, a few as plain JSON. */
export function decode(body: string) {
  return body.startsWith("%") ? decodeURIComponent(body) : body;
}
