import { settings } from "../../config/settings";
import { CONTROLLER } from "../../core/controller";
import { logError } from "../../native/guard";
import type { BreakSchedule } from "../../services/catalogue/records";
import { holdsWhenCovered } from "../../shell/frame/cover";
import type { Adapter } from "../adapter";
import { PlayerManager } from "../manager";
import { followPlayer } from "../watching/follow";
import { Html5Player, type PlayerOptions } from "./html5player";
import "./player.css";

holdsWhenCovered(() => PlayerManager.hold());

/** The record of a lecture, as far as the player reads it. */
export interface Lecture {
  nid: string;
  breaks?: BreakSchedule;
}

/** Plays a lecture in an element of the page, which it fills. */
export function showPlayer(...lecture: Parameters<typeof openPlayer>): Adapter {
  const player = openPlayer(...lecture);
  PlayerManager.playVideo();
  return player;
}

/** Begins to load a lecture, which fills an element. That need not be in the page yet. */
export function openPlayer(container: Element, lecture: Lecture, options: PlayerOptions, time = 0): Adapter {
  const player = new Html5Player(container, options);
  PlayerManager.load(player);
  followPlayer(player);
  player.open(time);
  // The page waits for the breaks, so the stream is asked for first.
  setTimeout(() =>
    loadBreaks(player, lecture).catch((error) => logError("The breaks could not be loaded: ", error)),
  );
  return player;
}

async function loadBreaks(player: Adapter, { nid, breaks }: Lecture): Promise<void> {
  if (PlayerManager.currPlayer !== player) return;
  if (settings.HIDE_BREAKS || !Object.keys(breaks ?? {}).length) return;
  const records = CONTROLLER.getService("Resource").getBreaksDataForResource(nid);
  if (records === "error") return;
  const { BreakManager } = await import("../breaks/manager");
  // A solution that plays over a break has none of its own, and one over a quiz no second quiz.
  if (PlayerManager.currPlayer !== player || BreakManager.currentBreak) return;
  const isSolution = document.querySelector(".solution_embed_wrapper") !== null;
  const breakdata = Object.fromEntries(
    Object.entries(records).filter(([, { type }]) => !isSolution || type !== "quiz"),
  );
  Object.assign(PlayerManager, { breaks, breakdata });
  BreakManager.load(player);
  const inside = Object.values(breakdata).filter(({ breakPos }) => breakPos === "mid");
  PlayerManager.addMarkers(
    inside.map(({ duration, type }) => ({ time: Math.round(Number(duration) / 1000), text: type })),
  );
}
