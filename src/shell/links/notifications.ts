import { OBJECT_GROUP } from "../../config/constants";
import { CONTROLLER } from "../../core/controller";
import { readRecord } from "../../core/objectstore";
import { type NotificationTarget, parse, platform, stringify } from "../../native";
import type { Resource } from "../../services/catalogue/records";
import { needsSignin } from "../../session/needssignin";
import { OBJECT_USER_ID } from "../../session/session";
import { closeOpen } from "../frame/back";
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

/** News has no target. */
export type Notification = {
  c_type: string;
  /** Group ids, joined by commas; it belongs to all groups when there are none. */
  group?: string;
} & (NotificationTarget | { action_type?: undefined; action_data?: undefined });

/** A tap on a notice in the system's tray, also one that has started the app. */
export function handleAndroidNotificationClick(notification: Notification): void {
  // The start page takes it up after the sign-in.
  if (needsSignin()) return platform.setPreference("pendingNotification", stringify(notification));
  openNotification(notification, { isFirstScreen: !CONTROLLER.activeView });
}

/** Opens it from the content of its group. As the first screen, the list stays behind what can't be opened. */
export function openNotification(notification: Notification, { isFirstScreen = false }): void {
  closeOpen("tour");
  platform.deletePreference("notification");
  platform.deletePreference("pendingNotification");

  const groups = notification.group?.split(",").filter(Boolean) ?? [];
  const isAtHand = !groups.length || groups.some((nid) => readRecord(OBJECT_GROUP, nid));
  if (isFirstScreen && (notification.c_type === "action" || !isAtHand)) CONTROLLER.loadView("Notifications");
  if (isAtHand) return handleNotificationClick(notification);

  const products = CONTROLLER.getService("Settings").getUserProducts(OBJECT_USER_ID) || [];
  const owned = getUserGroups(products);
  const group = groups.find((nid) => owned.includes(nid));
  if (!group) return CONTROLLER.loadView("Notifications");
  // The start page opens it from the group's content, without asking for the group again.
  switchGroup(group, { handOff: { pendingNotification: stringify({ ...notification, group: "" }) } });
}

/** Opens what the notification is about, else the list of notifications. */
export function handleNotificationClick(notification: Notification): void {
  const { c_type, action_data } = notification;
  if (c_type !== "action" || !action_data) return CONTROLLER.loadView("Notifications");
  switch (notification.action_type) {
    case "video":
      if (isDocument(notification.action_data.video)) callEbookView(notification.action_data);
      else callResourceView(notification.action_data);
      break;
    case "ebook":
      callEbookView(notification.action_data);
      break;
    case "quiz":
      callQuizView(notification.action_data);
      break;
    case "course":
    case "category":
      callCoursePage(notification.action_data);
      break;
    case "quiz_list":
      callQuizListView(notification.action_data);
      break;
    case "forum":
      callForum(notification.action_data);
      break;
    case "test_collection":
      callTestCollection(notification.action_data);
      break;
    default:
      CONTROLLER.loadView("Notifications");
  }
}

function isDocument(nid: string): boolean {
  return parse(platform.getObjectByID<Resource>(nid))?.filetype === "pdf";
}
