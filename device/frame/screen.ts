/*
 * Opens the sample that the address names by its key, on a device reset beforehand. A piece is
 * shown directly, while a screen is approached first and entered when that is done.
 */
import "../start";
import type { ScreenKey } from "../../src/core/tables";
import { pieces, showPiece } from "../pieces";
import { approach } from "../screens/open";

const { device } = window;
const key = new URLSearchParams(location.search).get("key") ?? "";
const piece = Object.assign({}, ...Object.values(pieces))[key];

if (device) {
  device.reset();
  if (piece) showPiece(piece);
  else approach(device, key as ScreenKey).then((enter) => enter());
}
