import { cuesOf } from "../../../player/cuepoints";
import { PlayerManager } from "../../../player/manager";
import type { BreakSchedule } from "../../../services/catalogue/records";
import type { KitAdapter } from "./adapter";
import { takeCue } from "./cues";
import { current } from "./current";

const cues = () => cuesOf(PlayerManager.breaks, 1000 * PlayerManager.getVideoDuration());

/** Questions and quizzes need a student who is signed in to the app, so a portal page shows only panels. */
export async function loadBreaks(
  player: KitAdapter,
  breaks: BreakSchedule,
  records: typeof PlayerManager.breakdata,
): Promise<void> {
  const panels = Object.entries(records).filter(([, { type }]) => type === "html");
  Object.assign(PlayerManager, { breaks: { ...breaks }, breakdata: Object.fromEntries(panels) });
  if (!panels.length) return;
  const { BreakManager } = await import("./breakmanager");
  if (PlayerManager.currPlayer !== player) return;
  BreakManager.load(player);
  // The one at the start may have come meanwhile.
  if (PlayerManager.dueBreak) BreakManager.showBreak(PlayerManager.dueBreak);
}

/** When the breaks start, in milliseconds. The one after the video is known only with its length. */
export const breakDurations = () => [...new Set(cues().map(({ start }) => start))];

/** A player without time updates of its own has reached the start of a break. */
export function onCuePoint(time: number): void {
  if (!takeCue(current, time) || current.adClip) return;
  PlayerManager.dueBreak = PlayerManager.lastBreak = cues().find(({ start }) => start === time);
  PlayerManager.prevBreakDuration = current.prevBreakDuration;
  PlayerManager.dispatch("breakpoint");
}
