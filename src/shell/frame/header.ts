import { html, nothing } from "lit-html";
import { CONTROLLER } from "../../core/controller";
import type { Text } from "../../core/dialogs";
import { icon, iconButton } from "../../core/markup/icons";
import { drawTemplate } from "../../core/markup/templates";
import { platform } from "../../native";
import { syncContent } from "../../services/catalogue/cache";
import { OBJECT_USER_ID } from "../../session/session";
import { trackClick } from "./analytics";
import { handleBackClick } from "./back/back";
import { onRightMenuClick, type RightMenu } from "./menus/rightmenu";
import { search_wrapper } from "./searchfield";
import "./header.css";

/** What a header shows beside its title. Without any of these: "back", the search and the right-hand menu. */
export interface HeaderOptions {
  /** A second line below the title. */
  subtitle?: string;
  /** Opens the side menu; its icon stands in the place of "back". */
  menu?: () => void;
  /** True unless a screen says otherwise. */
  search?: boolean;
  notifications?: boolean;
  /** Starts the native part's sync and shows that it runs. */
  sync?: boolean;
  /** What a tap on that sign does in place of `startSync`. */
  onSync?: () => void;
  rightMenu?: RightMenu | false;

  // The signs of the store.
  callback?: () => void;
  sort?: () => void;
  cart?: () => void;
}

const cartSign = (run: () => void) =>
  iconButton("buynow_cart", "cart", "Cart", run, {
    badge: html`<span id="no_of_items" class="badge hidden"></span>`,
  });

const notificationsSign = () =>
  iconButton("notifications", "bell", "Notifications", openNotifications, {
    className: "header_notification",
    badge: html`<span class="badge unread_notification hidden"></span>`,
  });

const moreSign = (menu: RightMenu) =>
  iconButton("right-menu-icon", "more", "More", () => onRightMenuClick(menu), { className: "right_menu" });

const syncSign = (run = startSync) => html`
  <button type="button" id="sync_wrapper" aria-label="Sync" @click=${run}>
    <span id="sync_icon" class=${platform.isDataSyncHappening() === "1" ? "sync_rotate" : ""}>${icon("refresh")}</span>
    <span class="syncing">Syncing</span>
  </button>`;

const callbackSign = (run: () => void) => html`
  <button type="button" id="req_cl_back" @click=${run}>REQUEST A CALLBACK</button>`;

const header = (title: Text, { search = true, rightMenu = {}, ...options }: HeaderOptions) => html`
  <div id="header" class="bar">
    ${
      options.menu
        ? iconButton("menu", "menu", "Menu", options.menu, { className: "tss-label" })
        : iconButton("back", "back", "Back", handleBackClick)
    }
    <div id="title_wrapper">
      <h1 class="title_text">${title}</h1>
      ${options.subtitle && html`<p class="sub_title soft">${options.subtitle}</p>`}
    </div>
    ${options.sync ? syncSign(options.onSync) : nothing}
    ${options.callback && callbackSign(options.callback)}
    ${options.sort && iconButton("sort_wrapper", "sort", "Sort", options.sort)}
    ${options.cart && cartSign(options.cart)}
    ${search ? search_wrapper() : nothing}
    ${options.notifications ? notificationsSign() : nothing}
    ${rightMenu ? moreSign(rightMenu) : nothing}
  </div>`;

/** The height that the styles expect, in pixels. */
const USUAL_HEIGHT = 56;

/**
 * Large text and long titles make the header higher, and what sticks below it has to know. It isn't told of the usual
 * height: each change styles the whole page anew.
 */
const heightWatch = new ResizeObserver((entries) => {
  for (const { target, contentRect } of entries) {
    const height = contentRect.height === USUAL_HEIGHT ? "" : `${target.clientHeight}px`;
    target.parentElement?.style.setProperty("--header", height);
  }
});

export function renderHeader(title: Text, options: HeaderOptions = {}): void {
  const wrapper = document.getElementById("header_wrapper");
  if (!wrapper) return;
  drawTemplate(header(title, options), wrapper);
  heightWatch.observe(wrapper);
}

function openNotifications(): void {
  trackClick("Header_Notification", "Header", "Notification");
  CONTROLLER.loadView("Notifications");
}

/** Marks the bell while there are notifications that the student hasn't read. */
export function checkNotifications(): void {
  const mark = document.querySelector(".unread_notification");
  mark?.classList.toggle("hidden", platform.getNotificationUnReadCount(OBJECT_USER_ID) === 0);
}

/** The sign turns until the header is drawn again. */
function startSync(): void {
  syncContent();
  platform.setPreference("syncstatus", "started");
  document.getElementById("sync_icon")?.classList.add("sync_rotate");
}
