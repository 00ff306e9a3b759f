import { platform, stringify } from "../../native";
import { takeSharedLink } from "../../shell/links/links";
import { parseSharedLink } from "../../shell/links/sharedlink";
import { handleAndroidNotificationClick } from "../../shell/links/tray";
import { CONTROLLER } from "../controller";

export * from "../../shell/links/links";

/** No screen here presents a shared lecture: it opens as from a notification, behind the sign-in and the gates. */
export function onLaunchAppByURL(url = ""): boolean {
  const link = parseSharedLink(takeSharedLink(url));
  if (!link) return false;
  const { subjectid: catid, chapterid: course, topicid: category, resourceid: video } = link;
  const notification = {
    c_type: "action",
    action_type: "video",
    action_data: { catid, course, category, video },
  };
  if (CONTROLLER.activeView) {
    handleAndroidNotificationClick(notification);
    return true;
  }
  // The start has its own work to finish, and then finds it.
  platform.setPreference("pendingNotification", stringify(notification));
  return false;
}

export const handleShare = onLaunchAppByURL;
