import { guard } from "lit-html/directives/guard.js";
import { safeHtml } from "../../../core/markup/safehtml";

/** A text of the portal. It is sanitised once, and its typeset formulas stay when the answer is drawn again. */
export const markup = (text: string) => guard([text], () => safeHtml(text, "content"));

/** The call by which a body asks for its options in columns: `multichoiceStack("Blank", 2)`. */
const COLUMN_MARKER = /multichoiceStack\(([^()]*)\);?/;

/** It must be read before the body is sanitised, since it mostly stands in a script. */
export function columnMarker(rawBody: string): { title: string; count: number } | undefined {
  const [title, count] = (COLUMN_MARKER.exec(rawBody)?.[1] ?? "").replace(/["']/g, "").split(",");
  const columns = Number(count);
  return Number.isInteger(columns) && columns > 0 ? { title: title || "Blank", count: columns } : undefined;
}

export const questionBody = (rawBody: string) => markup(rawBody.replace(COLUMN_MARKER, ""));
