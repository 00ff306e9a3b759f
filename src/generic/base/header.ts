/*
 * Puts the generic set's defaults on top of the shared header: background sync, options by title
 * and, on the chapter page, a group's logo in place of the title. `renderHeader` merges the
 * options, lets the shared code draw, and then adjusts the back button in what was drawn. The
 * unread badge is filled separately by `checkNotifications`.
 */
import { html, type TemplateResult } from "lit-html";
import { OBJECT_GROUP } from "../../config/constants";
import { safeHtml } from "../../core/markup/safehtml";
import { readRecord } from "../../core/objectstore";
import { platform } from "../../native";
import { Group } from "../../services/catalogue/records";
import { OBJECT_USER_GROUPS, OBJECT_USER_ID } from "../../session/session";
import * as shared from "../../shell/frame/header";
import { CATEGORY_PAGE_TITLE, COURSE_PAGE_TITLE, NOTES_TITLE } from "../config/constants";
import { settings } from "../config/settings";
import { type RightMenu, startBackgroundSync } from "./rightmenu";
import "./header.css";

export interface HeaderOptions extends shared.HeaderOptions {
  /** False on a first screen: "back" then shows only to close the search. */
  back?: boolean;
  rightMenu?: RightMenu | false;
}

/** What the header shows beside these titles, unless their screen says otherwise. */
const BY_TITLE = new Map<string, HeaderOptions>([
  [CATEGORY_PAGE_TITLE, { back: false, rightMenu: { notes: false } }],
  [NOTES_TITLE, { search: false, rightMenu: false }],
]);

export function renderHeader(title: string, own: HeaderOptions = {}): void {
  // Later spreads win, and only at the top level: a screen that passes its own `rightMenu`
  // replaces the one from `BY_TITLE` whole, including its `notes: false`.
  const options = { onSync: startBackgroundSync, ...BY_TITLE.get(title), ...own };
  const logo = settings.SHOW_GROUP_LOGO && title === COURSE_PAGE_TITLE ? getGroupImage() : undefined;
  shared.renderHeader(logo ?? safeHtml(title, "text"), options);
  if (options.back !== false) return;
  // This needs the button that the shared header has just drawn. With a home page it is hidden
  // outright; otherwise the class leaves it to close the search.
  document.getElementById("back")?.classList.add(settings.HOME_PAGE_ENABLED ? "hidden" : "closes_search");
}

/** The bell tells how many are unread. */
export function checkNotifications(): void {
  const badge = document.querySelector(".unread_notification");
  if (!badge) return;
  const count = platform.getNotificationUnReadCount(OBJECT_USER_ID);
  badge.textContent = String(count);
  badge.parentElement?.setAttribute("aria-label", count ? `Notifications, ${count} unread` : "Notifications");
  // The badge is hidden at zero but stays in the page, so a later count can show it again.
  badge.classList.toggle("hidden", count === 0);
}

/** The logo of the first of the learner's groups that has one. */
function getGroupImage(): TemplateResult | undefined {
  // Groups without a stored record become empty lists and drop out of the search.
  const group = OBJECT_USER_GROUPS.flatMap((nid) => readRecord(OBJECT_GROUP, nid, Group) ?? []).find(
    ({ title }) =>
      platform.isFileAvailableInAssets(`${settings.PROJECT_TITLE}/images/${title.toLowerCase()}.jpg`),
  );
  if (!group) return undefined;
  // The file check above takes the plain name, but an address needs it encoded: "Class 9" is
  // looked up as "class 9" and linked as "class%209".
  const file = encodeURIComponent(group.title.toLowerCase());
  return html`<img id="title_image" src="../images/${file}.jpg" alt=${group.title} />`;
}
