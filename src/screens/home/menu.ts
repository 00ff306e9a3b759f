import { html, type TemplateResult } from "lit-html";
import {
  DORVIK_LIVE_USER_ERROR_MESSAGE,
  SHARE_APP_MAIL_BODY_MESSAGE,
  SHARE_APP_MAIL_SUBJECT_MESSAGE,
} from "../../config/messages";
import { CONTROLLER } from "../../core/controller";
import { corvane_dialog_show } from "../../core/dialogs";
import { type IconName, icon } from "../../core/markup/icons";
import { platform } from "../../native";
import { OBJECT_USER_DATA } from "../../session/session";
import { trackClick } from "../../shell/frame/analytics";
import { openSideMenu } from "../../shell/frame/menus/sidemenu";
import { requireInternet } from "../../shell/frame/online";
import { BLOCK_TAKE_A_LESSON } from "../../shell/student/product";
import { getUserFullName, setProfileBackgroundColor } from "../../shell/student/user";
import { closeDropdown } from "../../widgets/controls/dropdown";
import "./menu.css";

export const entry = (id: string, drawing: IconName, label: string, run: () => void) => html`
  <button type="button" id=${id} class="menu_entry" @click=${run}>${icon(drawing)}${label}</button>`;

const profile = (name: string, email: string) => html`
  <button type="button" class="trackscreen-leftmenu_profile" @click=${openProfile}>
    <span class="username_first_char">${name.charAt(0).toUpperCase()}</span>
    <span class="profile_name">${name}<span class="soft">${email}</span></span>
  </button>`;

/** The student, and below them a screen's entries. */
export function openMenuWith(entries: TemplateResult, life: AbortSignal): void {
  const { email = "" } = OBJECT_USER_DATA ?? {};
  closeDropdown();
  openSideMenu(html`${profile(getUserFullName(), email)}${entries}`, life);
  setProfileBackgroundColor(".username_first_char");
}

function openProfile(): void {
  trackClick("Hamburger_Menu_My_Profile", "Hamburger Menu", "My Profile");
  CONTROLLER.loadView("UserProfile");
}

/** Students of live classes have no lessons in the app. */
export const unlessLive = (open: () => void) => () =>
  BLOCK_TAKE_A_LESSON === "true" ? corvane_dialog_show(DORVIK_LIVE_USER_ERROR_MESSAGE) : open();

export const openDashboard = unlessLive(() => CONTROLLER.loadView("Dashboard"));

export function openOffers(): void {
  if (requireInternet()) CONTROLLER.loadView("Offers");
}

export function shareApp(): void {
  platform.share(SHARE_APP_MAIL_SUBJECT_MESSAGE, SHARE_APP_MAIL_BODY_MESSAGE());
}
