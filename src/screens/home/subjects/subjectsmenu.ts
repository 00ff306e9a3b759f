import { html } from "lit-html";
import {
  DORVIK_LIVE_USER_ERROR_MESSAGE,
  SHARE_APP_MAIL_BODY_MESSAGE,
  SHARE_APP_MAIL_SUBJECT_MESSAGE,
} from "../../../config/messages";
import { CONTROLLER } from "../../../core/controller";
import { corvane_dialog_show } from "../../../core/dialogs";
import { type IconName, icon } from "../../../core/icons";
import { client, platform } from "../../../native";
import { OBJECT_USER_DATA } from "../../../session/session";
import { trackClick } from "../../../shell/frame/analytics";
import { requireInternet } from "../../../shell/frame/online";
import { openSideMenu } from "../../../shell/frame/sidemenu";
import { BLOCK_TAKE_A_LESSON } from "../../../shell/student/product";
import { getUserFullName, setProfileBackgroundColor } from "../../../shell/student/user";
import "./subjectsmenu.css";

const entry = (id: string, drawing: IconName, label: string, run: () => void) => html`
  <button type="button" id=${id} class="menu_entry" @click=${run}>${icon(drawing)}${label}</button>`;

const tracked = (id: string, drawing: IconName, label: string, run: () => void) =>
  entry(id, drawing, label, () => {
    trackClick(`Hamburger_Menu_${label}`, "Hamburger Menu", label);
    run();
  });

const left_menu = (name: string, email: string, explore: () => void) => html`
  <button type="button" class="trackscreen-leftmenu_profile" @click=${openProfile}>
    <span class="username_first_char">${name.charAt(0).toUpperCase()}</span>
    <span class="profile_name">${name}<span class="soft">${email}</span></span>
  </button>
  ${entry("recommended_li", "explore", "Explore All Courses", explore)}
  ${tracked("dashboard_li", "speed", "My Dashboard", openDashboard)}
  ${tracked("bookmark_li", "bookmark", "Bookmarked Contents", () => requireInternet() && CONTROLLER.loadView("Bookmarks"))}
  ${tracked("offers", "tag", "Offers", () => requireInternet() && CONTROLLER.loadView("Offers"))}
  ${tracked("feedback_li", "star", "Feedback", () => platform.rateMyApp())}
  ${tracked("contact_us", "phone", "Contact Us", () => CONTROLLER.loadView("ContactUs"))}
  ${tracked("share_app", "share", "Share App", shareApp)}
  ${tracked("left_menu_update_content", "refresh", "Update Content", () => platform.updateContent())}
  ${tracked("settings_li", "settings", "Settings", () => client.showSystemSettings())}
  <p class="rights soft">© 2020 Dorvik. All rights reserved.</p>`;

/** The student and the app's other destinations. `explore` opens the store. */
export function openSubjectsMenu(life: AbortSignal, explore: () => void): void {
  const { email = "" } = OBJECT_USER_DATA || {};
  openSideMenu(left_menu(getUserFullName(), email, explore), life);
  setProfileBackgroundColor(".username_first_char");
  trackClick("Header", "Header", "Menu");
}

function openProfile(): void {
  trackClick("Hamburger_Menu_My_Profile", "Hamburger Menu", "My Profile");
  CONTROLLER.loadView("UserProfile");
}

function openDashboard(): void {
  if (BLOCK_TAKE_A_LESSON === "true") corvane_dialog_show(DORVIK_LIVE_USER_ERROR_MESSAGE);
  else CONTROLLER.loadView("Dashboard");
}

function shareApp(): void {
  platform.share(SHARE_APP_MAIL_SUBJECT_MESSAGE, SHARE_APP_MAIL_BODY_MESSAGE());
}
