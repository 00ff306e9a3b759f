import { drawTemplate } from "../../core/markup/templates";
import { platform } from "../../native";
import type { Adapter } from "../adapter";
import { playererror } from "./controls.templates";

const overlay = (player: Element) => player.querySelector("#player_error_overlay");

/** Covers a player that can't go on, until it does or the student tries again. False when it is covered already. */
export function showPlayerError({ container, isLocal = false }: Adapter, retry: () => void): boolean {
  if (overlay(container)) return false;
  const onTap = () => {
    if (isLocal || platform.getNetworkState()) {
      closePlayerError(container);
      retry();
    } else {
      container.querySelector("#internet_check")?.classList.add("shaken");
    }
  };
  drawTemplate(playererror(onTap, isLocal), container, false);
  return true;
}

/** True when there was one. */
export function closePlayerError(player: Element): boolean {
  const shown = overlay(player);
  shown?.remove();
  return shown !== null;
}
