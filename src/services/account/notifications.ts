import { fromJson, id, list, optional, record, type Shaped, text } from "../../core/shape";
import { platform } from "../../native";
import { OBJECT_USER_ID } from "../../session/session";

const spaced = (value: unknown) => text(value).replaceAll("&nbsp;", " ");

export type ListedNotification = Shaped<typeof ListedNotification>;
const ListedNotification = record({
  nid: id,
  /** "action" opens something; any other is news. */
  c_type: text,
  title: spaced,
  /** Markup. */
  description: spaced,
  /** Unix seconds. */
  created: text,
  /** Group ids, joined by commas. */
  group: text,
  action_type: optional(text),
  action_data: optional((data) => data),
});
const Notifications = record({ notification: list(ListedNotification) });

/** What has reached the device for the student, without what each opens. */
export function getUserNotification(): ListedNotification[] {
  return fromJson(platform.getUserNotification(OBJECT_USER_ID), Notifications)?.notification ?? [];
}

export function getUserNotificationByID(nid: string): ListedNotification | undefined {
  return fromJson(platform.getUserNotificationByID(OBJECT_USER_ID, nid), Notifications)?.notification[0];
}

export function markRead(notifications: readonly ListedNotification[]): void {
  for (const { nid } of notifications) platform.updateNotificationReadStatus(OBJECT_USER_ID, nid, 1);
}
