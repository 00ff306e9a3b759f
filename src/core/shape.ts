import { parse } from "../native";

/**
 * Brings a value from outside into shape; nothing when it has the wrong one. A type follows from its shape:
 *
 *     export const Topic = record({ nid: id, title: text, tags: list(text), price: optional(text) });
 *     export type Topic = Shaped<typeof Topic>;
 */
export type Shape<T> = (value: unknown) => T | undefined;

export type Shaped<S> = S extends Shape<infer T> ? T : never;

/** A number becomes its text; what is missing, or is no plain value, is "". */
export const text = (value: unknown): string => (typeof value === "object" ? "" : String(value ?? ""));

/** A text that must be there. */
export const id: Shape<string> = (value) =>
  typeof value === "boolean" ? undefined : text(value) || undefined;

/** A number or its text. It must be there. */
export const number: Shape<number> = (value) => {
  const figure = Number(id(value));
  return Number.isFinite(figure) ? figure : undefined;
};

export const flag: Shape<boolean> = (value) => ["true", "1"].includes(text(value));

export function oneOf<const Word extends string>(...words: Word[]): Shape<Word> {
  return (value) => words.find((word) => word === text(value));
}

/**
 * Empty when it is missing; a lone entry is a list of one. Entries of the wrong shape are dropped, but a list of
 * nothing else is wrong itself: `[null]` must not pass for "there are none".
 */
export function list<T>(entry: Shape<T>): Shape<T[]> {
  return (value) => {
    if (isMissing(value)) return [];
    const given = Array.isArray(value) ? value : [value];
    const kept = given.map((item) => entry(item)).filter((item) => item !== undefined);
    return kept.length || !given.length ? kept : undefined;
  };
}

/** Entries by key, under the rules of a list. The portal writes an empty one as `[]`. */
export function dictionary<T>(entry: Shape<T>): Shape<Record<string, T>> {
  return (value) => {
    if (isMissing(value)) return {};
    if (typeof value !== "object") return undefined;
    const given = Object.entries(value as object);
    const kept = given.map(([key, item]) => [key, entry(item)]).filter(([, item]) => item !== undefined);
    return kept.length || !given.length ? Object.fromEntries(kept) : undefined;
  };
}

type Optional<T> = Shape<T> & { isOptional: true };

/** A field that a record is left without when it is null or missing. */
export function optional<T>(shape: Shape<T>): Optional<T> {
  const read: Shape<T> = (value) => (value === null || value === undefined ? undefined : shape(value));
  return Object.assign(read, { isOptional: true as const });
}

type Flat<T> = { [K in keyof T]: T[K] };
type RecordOf<F> = Flat<
  { [K in keyof F as F[K] extends Optional<unknown> ? never : K]: Shaped<F[K]> } & {
    [K in keyof F as F[K] extends Optional<unknown> ? K : never]?: Shaped<F[K]>;
  }
>;

/**
 * A field of the wrong shape counts as missing, and the record is wrong only without one that must be there.
 * Fields that aren't named stay as they are, so the record can be written back.
 */
export function record<F extends Record<string, Shape<unknown>>>(fields: F): Shape<RecordOf<F>> {
  const named = Object.entries(fields);
  return (value) => {
    if (typeof value !== "object" || value === null || Array.isArray(value)) return undefined;
    const shaped: Record<string, unknown> = { ...value };
    for (const [name, shape] of named) {
      const field = shape(shaped[name]) ?? shape(undefined);
      if (field !== undefined) shaped[name] = field;
      else if (!("isOptional" in shape)) return undefined;
      else if (name in shaped) delete shaped[name];
    }
    return shaped as RecordOf<F>;
  };
}

/** What a JSON text holds; nothing for an empty or unreadable one, whatever the shape. */
export function fromJson<T>(json: unknown, shape: Shape<T>): T | undefined {
  const value = parse(text(json));
  return value === undefined ? undefined : shape(value);
}

function isMissing(value: unknown): boolean {
  return value === undefined || value === null || value === "";
}
