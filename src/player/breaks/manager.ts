/*
 * Stops a lecture at its breaks, one at a time. A cue that falls due leads to `showBreak`, at once
 * or by a click; it picks a record, pauses the player and opens a dialog. Closing that dialog runs
 * `closeBreak`, which gives the controls and playback back. `currentBreak` holds the open dialog
 * and keeps a second one from opening; `load` ties all this to a player.
 */
import { closeLayer, layersAbove } from "../../core/dialogs";
import { hideMenuIcons } from "../../core/dom/page";
import { drawTemplate } from "../../core/markup/templates";
import { platform, publish } from "../../native";
import { logError } from "../../native/guard";
import type { BreakRecord } from "../../services/content/resource";
import { closesOnBack } from "../../shell/frame/back/back";
import type { Adapter } from "../adapter";
import { BREAK_BUTTONS, type Cue } from "../cuepoints";
import { PlayerManager } from "../manager";
import { breakbuttons, htmlbreak, quizbreak } from "./breaks.templates";
import { getBreakoftypeQuizorQuestion } from "./contents";
import { OpenBreak } from "./openbreak";
import { onClickBreakContent, onceActionShows } from "./panel";
import { breakToBeShown } from "./rules";

/** Where the student has asked the lecture to go on, in seconds. */
let goesOnAt: number | undefined;
/** What fills the dialog of a question or a quiz. */
let fill = getBreakoftypeQuizorQuestion;

/** Stops a lecture for its breaks. Whatever closes or fails, the student gets the lecture back. */
export const BreakManager = {
  currentBreak: undefined as OpenBreak | undefined,

  load(player: Adapter, fillDialog = getBreakoftypeQuizorQuestion): void {
    fill = fillDialog;
    const showDue = () => PlayerManager.dueBreak && BreakManager.showBreak(PlayerManager.dueBreak);
    drawTemplate(breakbuttons(showDue), player.container, false);
    // Panels and skipped breaks are handled at once; a question or a quiz waits for the click on
    // its button.
    PlayerManager.addEvent("breakpoint", () => {
      const type = PlayerManager.breakdata[PlayerManager.dueBreak?.breakId ?? ""]?.type;
      if (type === "html" || type === "skip") showDue();
    });
    PlayerManager.addEvent("end", () => {
      const postRoll = PlayerManager.cues().find(isPostRoll);
      if (postRoll) BreakManager.showBreak(postRoll);
    });
    // `abandon` drops the callback, so `closeBreak` doesn't run and can't start a player that is
    // going away. That is why `currentBreak` is cleared here.
    player.on("dispose", () => {
      BreakManager.currentBreak?.abandon();
      BreakManager.currentBreak = undefined;
    });
  },

  /** Opens what is due at the cue's start. */
  showBreak({ start }: Cue): void {
    if (BreakManager.currentBreak) return;
    // Several breaks may share a start. The rules pick one of them by time and network, or none,
    // and then the lecture simply isn't stopped.
    const entry = PlayerManager.cues().filter((cue) => cue.start === start);
    const records = entry.map(({ breakId }) => PlayerManager.breakdata[breakId]);
    const record = breakToBeShown(records, PlayerManager.getTime() ?? 0, platform.getNetworkState());
    hideMenuIcons(BREAK_BUTTONS);
    if (!record) return;

    platform.setPreference("question_break_clicked", "true");
    PlayerManager.activeBreak = record;
    PlayerManager.systemPauseVideo();
    PlayerManager.disableControlBar();
    const onClose = () => closeBreak(entry.some(isPostRoll));
    BreakManager.currentBreak = record.type === "html" ? getBreakData(record, onClose) : ask(record, onClose);
  },

  onClickBreakClose(): void {
    BreakManager.currentBreak?.close();
  },

  /** Closes the break; the lecture goes on at that second, or else where it is. */
  breakComplete(position?: number): void {
    if (!BreakManager.currentBreak) return PlayerManager.breakComplete(position);
    // The dialog's close event can't carry a position, so it waits here for `closeBreak`. It is
    // cleared right after, or the next break to close would jump to it too.
    goesOnAt = position;
    BreakManager.onClickBreakClose();
    goesOnAt = undefined;
    PlayerManager.dispatch("breakcomplete");
  },
};

/**
 * A break lies behind the lecture if its record says "post" or its start is negative: { -1000: {
 * 1: null } } makes break 1 such a one.
 */
const isPostRoll = ({ breakId }: Cue) =>
  PlayerManager.breakdata[breakId]?.breakPos === "post" ||
  Object.entries(PlayerManager.breaks).some(([start, ends]) => Number(start) < 0 && breakId in ends);

function getBreakData({ content = "", enableClose }: BreakRecord, onClose: () => void): OpenBreak {
  const act = (event: Event) => onClickBreakContent(event, BreakManager.breakComplete);
  const panel = htmlbreak(content, act, BreakManager.onClickBreakClose);
  const dialog = new OpenBreak("breaks_outer_wrapper", "Break", panel, onClose);
  // The close button stays until the panel shows a way on of its own; otherwise the student could
  // be stuck in it.
  if (enableClose !== "on") onceActionShows(dialog.element, () => dialog.hideCloseButton());
  return dialog;
}

function ask(record: BreakRecord, onClose: () => void): OpenBreak {
  const title = record.type === "quiz" ? "Quiz" : "Question";
  const frame = quizbreak(title, BreakManager.onClickBreakClose);
  const dialog = new OpenBreak("quiz_breaks_outer_wrapper", title, frame, onClose);
  if (record.enableClose !== "on") dialog.hideCloseButton();
  // Goes on after the dialog has been returned. A failure closes the break, and so the lecture
  // resumes.
  fill(dialog, record).catch((error) => {
    logError("Breaks : getBreakoftypeQuizorQuestion - ", error);
    dialog.fail();
  });
  return dialog;
}

function closeBreak(wasPostRoll: boolean): void {
  // Cleared before the lecture goes on, or `showBreak` would refuse the next break.
  BreakManager.currentBreak = undefined;
  PlayerManager.activeBreak = undefined;
  // The back key has taken the mark away.
  platform.setPreference("question_break_clicked", "true");
  platform.setStatusAndNavigationBar(false);
  hideMenuIcons(BREAK_BUTTONS);
  PlayerManager.enableControlBar();
  // A position that was asked for wins even at the end, so a panel behind the lecture can replay
  // it.
  if (goesOnAt !== undefined) PlayerManager.seekVideo(goesOnAt);
  else if (wasPostRoll || PlayerManager.hasEnded) {
    // Played at its end, a lecture would begin anew.
    PlayerManager.systemPause = false;
    return wasPostRoll ? PlayerManager.onFinish() : PlayerManager.onEnd();
  }
  PlayerManager.systemPlayVideo();
  PlayerManager.playVideo();
}

// True means that the key press is used up, also where the break can't be closed; false leaves it
// to others.
closesOnBack("break", () => {
  const dialog = BreakManager.currentBreak;
  if (!dialog) return false;
  const [top] = layersAbove(dialog.element);
  // A solution is left in its own way.
  if (top?.matches(".solution_embed_wrapper")) return false;
  if (top) closeLayer(top);
  else if (dialog.isClosable) dialog.close();
  return true;
});

publish({ breakComplete: BreakManager.breakComplete });
