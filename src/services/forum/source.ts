import { ENTER_OTHER_STANDARD_BOOKS_ERROR, SELECT_SOURCE_ERROR_MESSAGE } from "../../config/messages";

export const OTHER_BOOKS = "other_books";

/** Where a question may come from. */
export const SOURCES: [value: string, text: string][] = [
  ["NCERT", "NCERT"],
  ["Dorvik Mavrin package", "Dorvik Mavrin package"],
  [OTHER_BOOKS, "Other standard books"],
];

/** Nothing when the source is named. */
export function sourceError(source: string, other_source: string): string | undefined {
  if (!source) return SELECT_SOURCE_ERROR_MESSAGE;
  return source === OTHER_BOOKS && !other_source.trim() ? ENTER_OTHER_STANDARD_BOOKS_ERROR : undefined;
}
