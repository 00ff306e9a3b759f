import { CONTROLLER } from "../../core/controller";
import { closeDialog } from "../../core/dialogs";
import { hideMenuIcons, showMenuIcons } from "../../core/page";
import { client, platform } from "../../native";
import { PlayerManager } from "../../player/manager";
import { reportState } from "./state";

/** A report in a lecture's break offers the dialog's "Continue". */
export function offerContinue(): void {
  showMenuIcons(["#continue_to_video", ".question_break_continue"]);
  const button = document.getElementById("continue_to_video");
  // A report may be drawn again and again; the same listener is added only once.
  button?.addEventListener("click", EndBreak);
}

/** Closes the break with all that lies over it, and the lecture goes on. The quiz ends with its dialog. */
export function EndBreak(): void {
  Object.assign(CONTROLLER, reportState.lecture);
  reportState.lecture = undefined;
  hideMenuIcons([".question-break-button", ".quiz-break-button"]);
  closeDialog();
  PlayerManager.systemPlayVideo();
  PlayerManager.playVideo();
  showMenuIcons([".title-overlay-wrapper"]);
  client.closeProgressBar();
  platform.setStatusAndNavigationBar(false);
}
