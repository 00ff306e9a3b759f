import { CONTROLLER } from "../../core/controller";
import { turnTo } from "../../core/dom/orientation";
import { replaceWrappers } from "../../core/dom/page";
import type { Step } from "../../core/origin";
import { currentWayBack, follow } from "../../shell/frame/back/wayback";
import { isQuizBreak } from "../place/area";
import { EndBreak } from "./endbreak";

/** Leaves a report for the screen that its quiz came from: from a break, that is the lecture beneath. */
export function onClickOfQuizBackButton(): void {
  leaveReport(currentWayBack("report"));
}

/** An exercise has no summary to go back to. */
export function leaveExercise(): void {
  leaveReport(currentWayBack("exercise"));
}

export function leaveReport(step: Step): void {
  if (isQuizBreak()) return EndBreak();
  replaceWrappers();
  turnTo("portrait", () => {
    CONTROLLER.setVariable("quizoftheday", undefined);
    follow(step);
  });
}
