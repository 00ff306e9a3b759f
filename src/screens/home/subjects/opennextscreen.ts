import { CONTROLLER } from "../../../core/controller";
import { type PreferenceName, parse, platform } from "../../../native";
import type { Group } from "../../../services/catalogue/records";
import { OBJECT_USER_DATA } from "../../../session/session";
import { handleAndroidNotificationClick } from "../../../shell/links/tray";
import { openLanding } from "../../../shell/places/footer";
import { visit, visits } from "../../../shell/places/visits";
import { homeState } from "../state";
import { nextScreen } from "./nextscreen";

/** Opens what is due over the subjects of the student's groups that have just been drawn. False when nothing opens. */
export async function openNextScreen(groups: readonly Group[]): Promise<boolean> {
  const isClassroom = groups.some(({ title }) => title.includes("Classroom"));
  if (isClassroom) homeState.CLASSROOM_USER = "true";
  const isMarked = (key: PreferenceName) => platform.getPreference(key) === "true";
  const next = nextScreen({
    notification: isMarked("notifiation_tray"),
    notifications: isMarked("notifiation_changed_group"),
    bookmarks: isMarked("bookmark_changed_group"),
    isClassroom: isClassroom && CONTROLLER.getVariable("showtestcollectionforclassroomgroup") !== false,
    prefersTests: OBJECT_USER_DATA?.user_preference === "1",
    hasSeenTests: CONTROLLER.getVariable("preferred_test_seen") === "true",
    isOnline: platform.getNetworkState(),
  });

  switch (next) {
    case "notification": {
      platform.setPreference("notifiation_tray", "false");
      const notification = parse(platform.getProperty("pendingNotificationData"));
      if (notification) handleAndroidNotificationClick(notification);
      break;
    }
    case "Notifications":
      // That screen goes on with the notification, and takes the mark away.
      CONTROLLER.loadView(next);
      break;
    case "Bookmarks":
      platform.setPreference("bookmark_changed_group", "false");
      CONTROLLER.loadView(next);
      break;
    case "TestCollection": {
      let isOpening = false;
      if (isClassroom) {
        CONTROLLER.setVariable("showtestcollectionforclassroomgroup", true);
        CONTROLLER.setVariable("classroomgroup", "true");
      }
      await openLanding(next, () => {
        isOpening = true;
        visits.HISTORY = visit(visits.HISTORY, next);
      });
      // This holds when there are no tests to see, too: the student has been told, and goes on with the subjects.
      CONTROLLER.setVariable("preferred_test_seen", "true");
      if (isClassroom && !isOpening) CONTROLLER.setVariable("showtestcollectionforclassroomgroup", false);
      return isOpening;
    }
  }
  return next !== undefined;
}
