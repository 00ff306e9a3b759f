import { settings } from "../../../config/settings";
import { CONTROLLER } from "../../../core/controller";
import { corvane_dialog_show, type Text } from "../../../core/dialogs";
import { turnTo } from "../../../core/dom/orientation";
import { replaceWrappers } from "../../../core/dom/page";
import type { ScreenKey, ScreenParams } from "../../../core/tables";
import type { Variables } from "../../../core/variables";
import { client, platform } from "../../../native";
import { isQuizBreak } from "../../questions/area";
import { placeOfQuiz } from "../../report/context";
import { EndBreak } from "../../report/endbreak";
import { quizState } from "../../session/state";
import { type Destination, destinationOf, TRACES } from "./destination";
import { showEndMessage } from "./webend";

export function goTo({ screen, param, clears = {} }: Destination): void {
  for (const [name, value] of Object.entries(clears)) CONTROLLER.setVariable(name as keyof Variables, value);
  quizState.QUIZ_RESOURCE_PARAMS = "";
  CONTROLLER.loadView(screen as ScreenKey, ...((param ? [param] : []) as ScreenParams<ScreenKey>));
}

function gobackToPreviousView(): void {
  const traces = Object.fromEntries(TRACES.map((name) => [name, CONTROLLER.getVariable(name)]));
  CONTROLLER.setVariable("tab_view", "");
  goTo(destinationOf({ ...traces, activecourseid: placeOfQuiz().courseid }));
}

export function leavePractice(life: AbortSignal): void {
  if (isQuizBreak()) EndBreak();
  else if (CONTROLLER.getVariable("notificationView") === "true") {
    goTo({ screen: "Notifications", clears: { notificationView: "false" } });
  } else if (quizState.QUIZ_EMBED && innerWidth > innerHeight) {
    turnTo("portrait", () => goTo({ screen: "Course", param: placeOfQuiz().courseid }), life);
  } else gobackToPreviousView();
}

/** Back to where a test was opened from. */
export function callCourseView(life: AbortSignal): void {
  if (isQuizBreak()) EndBreak();
  else turnTo("portrait", gobackToPreviousView, life);
}

/** Leaves a quiz that can't go on, and says why. The lecture beneath a break is not lost over it. */
export function exitFromQuiz(message: Text, life = CONTROLLER.activeView?.life): void {
  client.closeProgressBar();
  if (settings.QUIZ_MODULE) return showEndMessage(message);
  if (isQuizBreak()) {
    EndBreak();
    return corvane_dialog_show(message);
  }
  replaceWrappers();
  corvane_dialog_show(message);
  const leave = () => {
    const isOfSeries = platform.getNetworkState() && CONTROLLER.getVariable("previousView") === "TestSeries";
    goTo({ screen: isOfSeries ? "TestSeries" : "AllSubjects" });
  };
  // Also when the back key closes the message: the page beneath it is empty.
  document.getElementById("alert_dialog")?.addEventListener("dialogclose", leave, { signal: life });
}

/** The day's quiz, opened from the subjects, is left without a question. */
export function isQuizOfTheDay(): boolean {
  const of = CONTROLLER.getVariable.bind(CONTROLLER);
  const isNotified = of("notificationType") === "action" || of("notificationUrlType") === "course";
  return (
    of("quizoftheday") === "true" &&
    of("previousView") === "AllSubjects" &&
    !isNotified &&
    !isQuizBreak() &&
    !of("listallquizzes")
  );
}
