/*
 * Draws every registered piece by itself and polls until the wrapper holds a control or a drawing,
 * since some may appear late.
 */
import { expect, test } from "vitest";
import "../app";
import { pieces, showPiece } from ".";

const all = Object.values(pieces).flatMap((area) => Object.entries(area));

test.each(all)("%s can be opened alone", async (_, piece) => {
  showPiece(piece);
  const place = document.getElementById("wrapper");
  await expect.poll(() => place?.querySelector("button, canvas, svg, input, textarea")).toBeTruthy();
});
