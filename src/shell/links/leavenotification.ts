import { INTERNET_ERROR } from "../../config/messages";
import { CONTROLLER } from "../../core/controller";
import type { Text } from "../../core/dialogs/box";
import { turnTo } from "../../core/dom/orientation";
import { replaceBody } from "../../core/dom/page";

/** "Ok" on a message. On the test series screen it only closes the message. */
export function acknowledgeMessage(message: Text, goOn: () => void): void {
  const screen: string | undefined = CONTROLLER.activeViewName;
  if (screen === "TestSeries") return;
  // A form would lose what the student has written.
  if (screen !== "PostQuestion" && screen !== "PostReply") leaveNotification(message);
  goOn();
}

/** A lecture goes on, and word that a test is submitted must cost neither the attempt nor its result. */
const STAYS = ["Resource", "Practicequiz", "Certificatequiz"];

/** Without network, what a notification had opened is over. The student then goes on in the app itself. */
function leaveNotification(message: Text): void {
  const { origin, activeViewName } = CONTROLLER;
  const stays = STAYS.some((key) => key === activeViewName);
  if (stays || message !== INTERNET_ERROR || origin.from !== "Notifications") return;
  const next = activeViewName === "Notifications" ? "Notifications" : "AllSubjects";
  replaceBody();
  turnTo("portrait", () => CONTROLLER.loadView(next));
}
