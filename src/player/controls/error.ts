import { drawTemplate } from "../../core/markup/templates";
import { platform } from "../../native";
import { playererror } from "./controls.templates";

const overlay = (player: Element) => player.querySelector("#player_error_overlay");

/** Covers a player that can't go on, until it does or the student tries again. False when it is covered already. */
export function showPlayerError(player: Element, retry: () => void): boolean {
  if (overlay(player)) return false;
  const onTap = () => {
    if (platform.getNetworkState()) {
      closePlayerError(player);
      retry();
    } else {
      player.querySelector("#internet_check")?.classList.add("shaken");
    }
  };
  drawTemplate(playererror(onTap), player, false);
  return true;
}

/** True when there was one. */
export function closePlayerError(player: Element): boolean {
  const shown = overlay(player);
  shown?.remove();
  return shown !== null;
}
