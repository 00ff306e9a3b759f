/*
 * Covers the app with a notice for a blocked account and silences the media beneath it. The text
 * comes from the session user, or from a fixed sentence where none is kept. A link in that text
 * and the button below both end in openWebAddress, but the button first needs the network and an
 * answer from the User service.
 */
import { html } from "lit-html";
import { CONTROLLER } from "../../core/controller";
import { openLayer } from "../../core/dialogs";
import { silenceMedia } from "../../core/dom/media";
import { PAGE_LIFE } from "../../core/life/life";
import { icon } from "../../core/markup/icons";
import { safeHtml } from "../../core/markup/safehtml";
import { platform } from "../../native";
import { OBJECT_USER_DATA } from "../../session/session";
import { openWebAddress } from "../../widgets/weblinks";
import "./blocknotice.css";

const USUAL_NOTICE = "<b>This App is Discontinued.</b> Continue learning in our new app!";

const block_selected_user = (description: string) => html`
  <div class="notice">
    ${icon("lock")}
    <div @click=${openNoticeLink}>${safeHtml(description, "content")}</div>
    <p class="error internet_error" role="alert" hidden>Internet is required</p>
    <button type="button" class="button accent block_user_btn" @click=${getNewApp}>GET IT NOW</button>
  </div>`;

/** Stays until the app is left. */
export function blockSelectedUser(): void {
  // A second call while the dialog stands adds no second layer.
  if (document.querySelector(".block_user_dialog")) return;
  const { block_user_description } = OBJECT_USER_DATA ?? {};
  // With || an empty description falls back to the usual notice too, which ?? would let through.
  const content = block_selected_user(block_user_description || USUAL_NOTICE);
  openLayer({ class: "curtain block_user_dialog", "aria-label": "Account" }, content, PAGE_LIFE);
  silenceMedia();
}

/** Any other address might start another app. */
function openNoticeLink(event: Event): void {
  const link = (event.target as Element).closest("a");
  if (!link) return;
  event.preventDefault();
  openWebAddress(link.getAttribute("href") ?? "");
}

function getNewApp(): void {
  const isOnline = platform.getNetworkState();
  document.querySelector(".internet_error")?.toggleAttribute("hidden", isOnline);
  // Offline this is false, whose typeof is "boolean", so no address is opened.
  const notice = isOnline && CONTROLLER.getService("User").getBlockUserDetails();
  if (typeof notice === "object") openWebAddress(notice.new_app_url);
}
