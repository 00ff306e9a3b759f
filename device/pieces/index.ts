import { replaceWrappers } from "../../src/core/dom/page";
import { questions } from "./questions";
import { widgets } from "./widgets";

/** Draws one thing that several screens share, alone in the place. */
export type Piece = (place: HTMLElement) => unknown;

export const pieces: Record<string, Record<string, Piece>> = { questions, widgets };

export function showPiece(draw: Piece) {
  replaceWrappers();
  draw(document.getElementById("content_wrapper") as HTMLElement);
}
