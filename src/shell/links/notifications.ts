import { OBJECT_GROUP } from "../../config/constants";
import { CONTROLLER } from "../../core/controller";
import { closeOnLeaving } from "../../core/dialogs";
import { readRecord } from "../../core/objectstore";
import { platform, stringify } from "../../native";
import { storedProducts } from "../../services/account/products";
import { Group } from "../../services/catalogue/records";
import { chosenGroup } from "../../session/chosengroup";
import { switchGroup } from "../entry/groupswitch";
import { isHeld } from "../frame/back/back";
import { getUserGroups } from "../groups/grouprule";
import type { Notification } from "./notification";
import {
  callCoursePage,
  callEbookView,
  callForum,
  callQuizListView,
  callQuizView,
  callResourceView,
  callTestCollection,
} from "./openers";
import { type Data, TARGETS, type TargetType } from "./targets";

type Opener<T extends TargetType> = (data: Data<T>, notification: Notification) => unknown;

const OPENERS: { [T in TargetType]: Opener<T> } = {
  video: (item) => callResourceView(item),
  ebook: callEbookView,
  quiz: callQuizView,
  course: openPlace,
  category: openPlace,
  quiz_list: callQuizListView,
  forum: callForum,
  test_collection: callTestCollection,
};

/** Opens it from the content of its group. As the first screen, the list stays behind what can't be opened. */
export function openNotification(notification: Notification, { isFirstScreen = false }): void {
  if (isHeld()) return;
  closeOnLeaving();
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
  const { c_type, action_type = "" } = notification;
  const isOpening = c_type === "action" && isTarget(action_type) && openTarget(action_type, notification);
  if (!isOpening) CONTROLLER.loadView("Notifications");
}

const isTarget = (type: string): type is TargetType => Object.hasOwn(TARGETS, type);

function openTarget<T extends TargetType>(type: T, notification: Notification): boolean {
  const data = TARGETS[type](notification.action_data);
  if (data === undefined) return false;
  OPENERS[type](data, notification);
  return true;
}

/** A subject's chapters are looked up in the active group, and one database may hold several. */
function openPlace(place: Data<"course">, notification: Notification): void {
  const open = () => callCoursePage(place);
  const held = groupsOf(notification).filter((nid) => isAtHand([nid]));
  const group = held.includes(chosenGroup()) ? undefined : ownGroupAmong(held);
  if (!group) return open();
  switchGroup(group, {
    open: () => {
      CONTROLLER.enter({ groupid: group });
      open();
    },
  });
}
