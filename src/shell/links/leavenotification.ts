import { INTERNET_ERROR } from "../../config/messages";
import { CONTROLLER } from "../../core/controller";
import type { Text } from "../../core/dialogs/box";
import { turnTo } from "../../core/dom/orientation";
import { replaceBody } from "../../core/dom/page";

/** "Ok" on a message. On the test series screen it only closes the message. */
export function acknowledgeMessage(message: Text, goOn: () => void): void {
  const screen: string = CONTROLLER.activeViewName;
  if (screen === "TestSeries") return;
  // A form would lose what the student has written.
  if (screen !== "PostQuestion" && screen !== "PostReply") leaveNotification(message);
  goOn();
}

/** A message may end what a notification had opened. The student then goes on in the app itself. */
function leaveNotification(message: Text): void {
  const isOpen =
    CONTROLLER.getVariable("notificationType") === "action" && !CONTROLLER.getVariable("notificationUrlType");
  CONTROLLER.setVariable("notificationType", "");
  CONTROLLER.setVariable("notificationUrlType", "");
  if (!isOpen || isAtTest()) return;
  if (message !== INTERNET_ERROR && CONTROLLER.getVariable("previousView") === "AllSubjects") return;
  const next = CONTROLLER.activeViewName === "Notifications" ? "Notifications" : "AllSubjects";
  replaceBody();
  turnTo("portrait", () => CONTROLLER.loadView(next));
}

/** A reminder, or word that the test is submitted, must cost neither the attempt nor its result. */
function isAtTest(): boolean {
  return (
    ["Practicequiz", "Certificatequiz"].includes(CONTROLLER.activeViewName) ||
    CONTROLLER.getVariable("previousView") === "TestSeries"
  );
}
