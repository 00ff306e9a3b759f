import { html, type TemplateResult } from "lit-html";
import { settings } from "../../../config/settings";
import { CONTROLLER } from "../../../core/controller";
import { icon } from "../../../core/markup/icons";
import { platform } from "../../../native";
import { entry, openDashboard, openOffers, shareApp } from "../menu";
import { callCounsellor } from "./banners";
import type { Tile } from "./tiles";

export const homepage = (groups: TemplateResult, study: Tile[], others: Tile[]) => html`
  <div class="page narrow homepage">
    <div id="homepage_banners"><div class="coming"></div></div>
    <div><p class="soft">Change your active course here!!</p>${groups}</div>
    <div class="tiles three">${study.map(tile)}</div>
    <button type="button" class="counsellor" aria-label="Call a counsellor" @click=${callCounsellor}>
      <img src="../images/banner2.png" alt="" width="656" height="336" />
    </button>
    <div class="tiles">${others.map(tile)}</div>
    <button type="button" class="button accent" @click=${() => CONTROLLER.loadView("UserProfile")}>BUY NOW</button>
  </div>`;

const tile = ([label, drawing, open]: Tile) =>
  html`<button type="button" class="card" @click=${open}>${icon(drawing)}${label}</button>`;

export const firstVisit = (goOn: () => void) => html`
  <div class="notice">
    <img src="../images/help1.png" alt="" width="600" height="600" />
    <button type="button" class="button" @click=${goOn}>Let's continue</button>
  </div>`;

export const menuEntries = (explore: () => void) => html`
  ${entry("recommended_li", "explore", "Explore All Courses", explore)}
  ${entry("dashboard_li", "speed", "My Dashboard", openDashboard)}
  ${entry("offers", "tag", "Offers", openOffers)}
  ${entry("feedback_li", "star", "Feedback", () => CONTROLLER.loadView("FeedBack"))}
  ${entry("contact_us", "phone", "Contact Us", () => platform.makeCall(settings.TECH_SUPPORT_NUMBER))}
  ${entry("share_app", "share", "Share App", shareApp)}`;
