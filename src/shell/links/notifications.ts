import { OBJECT_GROUP } from "../../config/constants";
import { CONTROLLER } from "../../core/controller";
import { findRecord, readRecord } from "../../core/objectstore";
import { id, optional, record, type Shape, text } from "../../core/shape";
import { platform, stringify } from "../../native";
import { storedProducts } from "../../services/account/products";
import { Group, Resource } from "../../services/catalogue/records";
import { closeOpen, isHeld } from "../frame/back/back";
import { getUserGroups } from "../groups/grouprule";
import { switchGroup } from "../groups/groupswitch";
import {
  callCoursePage,
  callEbookView,
  callForum,
  callQuizListView,
  callQuizView,
  callResourceView,
  callTestCollection,
} from "./openers";
import type { Notification } from "./tray";

const ResourceTarget = record({
  course: text,
  video: id,
  category: text,
  catid: optional(id),
  groupid: optional(id),
});
const QuizTarget = record({ courseid: text, quiz: id });
const CourseTarget = record({ courseid: text, tid: text, cat_id: text, download: text });

/** Opens it from the content of its group. As the first screen, the list stays behind what can't be opened. */
export function openNotification(notification: Notification, { isFirstScreen = false }): void {
  if (isHeld()) return;
  closeOpen("tour");
  platform.deletePreference("notification");
  platform.deletePreference("pendingNotification");

  const groups = groupsOf(notification);
  const isHere = isAtHand(groups);
  if (isFirstScreen && (notification.c_type === "action" || !isHere)) CONTROLLER.loadView("Notifications");
  if (isHere) return handleNotificationClick(notification);

  const group = ownGroupAmong(groups);
  if (!group) return CONTROLLER.loadView("Notifications");
  // The start page opens it from the group's content, without asking for the group again.
  switchGroup(group, { handOff: { pendingNotification: stringify({ ...notification, group: "" }) } });
}

export function groupsOf({ group = "" }: Notification): string[] {
  return group.split(",").filter(Boolean);
}

/** Whether the database in use holds the content of one of a notification's groups. */
export function isAtHand(groups: readonly string[]): boolean {
  return !groups.length || groups.some((nid) => readRecord(OBJECT_GROUP, nid, Group));
}

export function ownGroupAmong(groups: readonly string[]): string | undefined {
  const owned = getUserGroups(storedProducts());
  return groups.find((nid) => owned.includes(nid));
}

/** Opens what the notification is about, else the list of notifications. */
export function handleNotificationClick(notification: Notification): void {
  const { c_type, action_type, action_data } = notification;
  const open = <T>(shape: Shape<T>, opener: (target: T) => void) => {
    const target = c_type === "action" ? shape(action_data) : undefined;
    if (target) opener(target);
    else CONTROLLER.loadView("Notifications");
  };
  switch (action_type) {
    case "video":
      return open(ResourceTarget, (target) =>
        (isDocument(target.video) ? callEbookView : callResourceView)(target),
      );
    case "ebook":
      return open(ResourceTarget, callEbookView);
    case "quiz":
      return open(QuizTarget, callQuizView);
    case "course":
    case "category":
      return open(CourseTarget, (target) => inGroupOf(notification, () => callCoursePage(target)));
    case "quiz_list":
      return open(text, callQuizListView);
    case "forum":
      return open(text, callForum);
    case "test_collection":
      return open(text, callTestCollection);
    default:
      CONTROLLER.loadView("Notifications");
  }
}

/** A subject's chapters are looked up in the active group, and one database may hold several. */
function inGroupOf(notification: Notification, open: () => void): void {
  const held = groupsOf(notification).filter((nid) => isAtHand([nid]));
  const group = held.includes(platform.getPreference("chosenDbGroup")) ? undefined : ownGroupAmong(held);
  if (!group) return open();
  switchGroup(group, {
    open: () => {
      CONTROLLER.setVariable("activegroupid", group);
      open();
    },
  });
}

function isDocument(nid: string): boolean {
  return findRecord(nid, Resource)?.filetype === "pdf";
}
