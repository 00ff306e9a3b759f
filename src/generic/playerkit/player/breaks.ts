import { frameAddress } from "../../../player/breaks/rules";
import { cuesOf } from "../../../player/cuepoints";
import { PlayerManager } from "../../../player/manager";
import { BreakSchedule } from "../../../services/catalogue/records";
import type { BreakRecord } from "../../../services/content/resource";
import { isOwn } from "../page/markup";
import type { KitAdapter } from "./adapter";
import type { BreakManager } from "./breakmanager";
import { takeCue } from "./cues";
import { current } from "./current";

const cues = () => cuesOf(PlayerManager.breaks, 1000 * PlayerManager.getVideoDuration());

let manager: typeof BreakManager | undefined;

/** A panel, or a question or quiz that names its page on this portal. That page may offer no way out. */
function shownOnPortal(record: BreakRecord): BreakRecord | undefined {
  if (record.type === "html") return record;
  const page = record.type !== "skip" && frameAddress(record.content);
  return page && isOwn(page) ? { ...record, enableClose: "on" } : undefined;
}

export async function loadBreaks(
  player: KitAdapter,
  breaks: BreakSchedule,
  records: typeof PlayerManager.breakdata,
): Promise<void> {
  const shown = Object.entries(records).flatMap(([id, given]) => {
    const record = shownOnPortal(given);
    return record ? [[id, record]] : [];
  });
  // A portal's page hands them over as they are, and one without an end has null for it.
  Object.assign(PlayerManager, { breaks: BreakSchedule(breaks) ?? {}, breakdata: Object.fromEntries(shown) });
  if (!shown.length) return;
  const { BreakManager, showPortalPage } = await import("./breakmanager");
  if (PlayerManager.currPlayer !== player) return;
  manager = BreakManager;
  BreakManager.load(player, showPortalPage);
  // The lecture may have reached its first break meanwhile.
  if (PlayerManager.dueBreak) BreakManager.showBreak(PlayerManager.dueBreak);
}

/** When the breaks start, in milliseconds. The one after the video is known only with its length. */
export const breakDurations = () => [...new Set(cues().map(({ start }) => start))];

/** A player without time updates of its own has reached the start of a break. */
export function onCuePoint(time: number): void {
  if (!takeCue(current, time) || current.adClip) return;
  PlayerManager.dueBreak = PlayerManager.lastBreak = cues().find(({ start }) => start === time);
  PlayerManager.prevBreakDuration = current.prevBreakDuration;
  // Such a player has no buttons for questions and quizzes, so they too open at once.
  if (PlayerManager.dueBreak) manager?.showBreak(PlayerManager.dueBreak);
  PlayerManager.dispatch("breakpoint");
}
