/*
 * Builds the right-hand menu from fixed entries, optional ones and the wishes of the screen.
 * `onRightMenuClick` picks the ids that settings and screen ask for, drops those the screen
 * excludes, and hands the entries to the shared menu. Account actions load their module only when
 * tapped. Background sync is started from here too, by the Refresh entry and, by default, from the
 * header.
 */
import { html } from "lit-html";
import { platform } from "../../native";
import { syncContent } from "../../services/catalogue/cache";
import { entry, openMenu, type RightMenu as SharedMenu } from "../../shell/frame/menus/rightmenu";
import { requireInternet } from "../../shell/frame/online";
import type { OptionalItem } from "../config/entries";
import { settings } from "../config/settings";
import { CONTROLLER } from "../controller";

export * from "../../shell/frame/menus/rightmenu";

export interface RightMenu extends SharedMenu {
  /** Optional entries that this screen shows, beside those of the setting `MENU_ITEMS`. */
  items?: OptionalItem[];
  /** The items that the screen never shows. */
  without?: OptionalItem[];
  /** Opens the screen's own index. */
  index?: () => void;
}

type Item = [label: string, run: () => unknown];

/**
 * The connection is checked at the tap, not when the menu is built; without one `run` isn't
 * called.
 */
const online = (run: () => unknown) => () => requireInternet() && run();
const account = () => import("./maintenance");

/**
 * The keys are the ids used in `MENU_ITEMS`, `items` and `without`, and their order here is the
 * order in the menu, whatever order the setting has.
 */
const OPTIONAL = {
  blog: ["Blogs", online(() => CONTROLLER.loadView("MyBlogs"))],
  "reset-password": ["Reset Password", online(async () => (await account()).onResetPasswordClick())],
  dashboard: ["Dashboard", () => CONTROLLER.loadView("Dashboard")],
  "upgrade-user": ["Upgrade", online(async () => (await account()).onUserUpgradeClick())],
  notifications: ["Notifications", () => CONTROLLER.loadView("Notifications")],
  "choose-class": ["Choose Class", () => CONTROLLER.loadView("ChooseClass")],
  "my-chapters": ["My Chapters", () => CONTROLLER.loadView("SubscribedCategories")],
  quizzes: ["Quizzes", online(() => CONTROLLER.loadView("ListAllQuizzes"))],
  peersync: ["Share Content", () => CONTROLLER.loadView("Sync")],
  refreshBatch: ["Refresh Batch", online(async () => (await account()).refreshBatch())],
  refresh: ["Refresh", startBackgroundSync],
  webinar: ["Webinar", online(() => CONTROLLER.loadView("Webinar"))],
} satisfies Record<string, Item>;

export function onRightMenuClick({ notes = true, items = [], without = [], index }: RightMenu): void {
  // The error screen and the notice of a failure may have no learner behind them.
  const isDeadEnd = !CONTROLLER.activeViewName || CONTROLLER.activeViewName === "Error";
  // `without` beats both sources: with "blog" and "refresh" in the setting and `without` holding
  // "refresh", only Blogs is left.
  const wanted: string[] = isDeadEnd
    ? []
    : [...settings.MENU_ITEMS, ...items].filter((id) => !without.includes(id));
  // Entries that don't apply are false or undefined and are skipped when drawing. Filtering
  // `OPTIONAL` by id means that an id named twice shows once and an unknown one not at all.
  const all: Record<string, Item | false | undefined> = {
    index: index && ["Index", index],
    notes: notes && ["Notes", () => CONTROLLER.loadView("NotesList")],
    ...Object.fromEntries(Object.entries(OPTIONAL).filter(([id]) => wanted.includes(id))),
    "delete-db": ["Reset App", online(async () => (await account()).resetApp())],
    info: ["About Us", () => CONTROLLER.loadView("InfoList")],
    reportissue: settings.REPORT_ISSUE_ENABLED && ["Report Issue", () => platform.reportIssue()],
  };
  // The key becomes part of the element's id, as in "right-menu-blog".
  openMenu(
    html`${Object.entries(all).flatMap(([id, item]) => (item ? entry(`right-menu-${id}`, ...item) : []))}`,
  );
}

/** What the header's menu icon opens, on the screens that have one. */
export function openDashboardMenu(): void {
  openMenu(entry("dashboard_menu", ...OPTIONAL.dashboard));
}

/**
 * The icon gets its turning class only if the current header has one; the sync starts regardless.
 */
export function startBackgroundSync(): void {
  platform.startService();
  syncContent();
  document.getElementById("sync_icon")?.classList.add("sync_rotate");
}
