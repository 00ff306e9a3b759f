/*
 * Builds the menu over the subjects and opens it. The entries except the first go through tracked,
 * which records the click and then does the work. openSubjectsMenu hands the finished template to
 * openMenuWith together with the life of the screen, and records the opening itself.
 */
import { html } from "lit-html";
import { CONTROLLER } from "../../../core/controller";
import type { IconName } from "../../../core/markup/icons";
import { client, platform } from "../../../native";
import { updateContent } from "../../../services/catalogue/cache";
import { trackClick } from "../../../shell/frame/analytics";
import { requireInternet } from "../../../shell/frame/online";
import { entry, openDashboard, openMenuWith, openOffers, shareApp } from "../menu";

/**
 * The label is both the text on the entry and part of the recorded name: "Offers" gives
 * "Hamburger_Menu_Offers". Rewording an entry therefore renames its event.
 */
const tracked = (id: string, drawing: IconName, label: string, run: () => void) =>
  entry(id, drawing, label, () => {
    trackClick(`Hamburger_Menu_${label}`, "Hamburger Menu", label);
    run();
  });

/**
 * The store entry uses entry directly, so its tap is not recorded here. Bookmarks load only if
 * requireInternet agrees.
 */
const left_menu = (explore: () => void) => html`
  ${entry("recommended_li", "explore", "Explore All Courses", explore)}
  ${tracked("dashboard_li", "speed", "My Dashboard", openDashboard)}
  ${tracked("bookmark_li", "bookmark", "Bookmarked Contents", () => requireInternet() && CONTROLLER.loadView("Bookmarks"))}
  ${tracked("offers", "tag", "Offers", openOffers)}
  ${tracked("feedback_li", "star", "Feedback", () => platform.rateMyApp())}
  ${tracked("contact_us", "phone", "Contact Us", () => CONTROLLER.loadView("ContactUs"))}
  ${tracked("share_app", "share", "Share App", shareApp)}
  ${tracked("left_menu_update_content", "refresh", "Update Content", updateContent)}
  ${tracked("settings_li", "settings", "Settings", () => client.showSystemSettings())}
  <p class="rights soft">© 2020 Dorvik. All rights reserved.</p>`;

/** The student and the app's other destinations. `explore` opens the store. */
export function openSubjectsMenu(life: AbortSignal, explore: () => void): void {
  openMenuWith(left_menu(explore), life);
  trackClick("Header", "Header", "Menu");
}
