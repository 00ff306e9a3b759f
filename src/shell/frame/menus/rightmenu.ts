// The generic build has a twin in place of this file: src/generic/base/rightmenu.ts.

import { html, nothing, type TemplateResult } from "lit-html";
import { settings } from "../../../config/settings";
import { CONTROLLER } from "../../../core/controller";
import { corvane_confirm_dialog_show, openLayer } from "../../../core/dialogs";
import { closeLayer } from "../../../core/dialogs/layer";
import { PAGE_LIFE } from "../../../core/life/life";
import { reloadStartPage } from "../../../core/startpage";
import { platform } from "../../../native";
import { guard } from "../../../native/guard";
import { endSignOnSession } from "../../../services/account/signonsite";
import { sendHistory, wipeDevice } from "../../../services/account/wipe";
import { OBJECT_USER_DATA } from "../../../session/session";
import { showLoading } from "../cover";
import { requireInternet } from "../online";
import "./rightmenu.css";

/** What the menu holds beside the entries that it has on every screen. */
export interface RightMenu {
  /** True unless a screen says otherwise. */
  notes?: boolean;
  /** For students whose content is on memory cards. */
  checkSdcard?: boolean;
}

export const entry = (id: string, label: string, run: () => void, disabled = false) => html`
  <button type="button" id=${id} ?disabled=${disabled} @click=${run}>${label}</button>`;

const rightmenu = ({ notes = true, checkSdcard = false }: RightMenu) => html`
  ${notes ? entry("right-menu-notes", "Notes", () => CONTROLLER.loadView("NotesList")) : nothing}
  ${checkSdcard ? entry("right-menu-check-sdcard", "Check SDcard", () => platform.checkSdCard()) : nothing}
  ${settings.ENABLE_SMARTBOX ? entry("right-menu-sync", "Sync", () => CONTROLLER.loadView("ServerConnection")) : nothing}
  ${entry("right-menu-info", "About Us", () => CONTROLLER.loadView("InfoList"))}
  ${entry("right-menu-delete-db", "Reset App", resetApp)}
  ${entry("right-menu-reportissue", "Report Issue", () => platform.reportIssue())}`;

export function onRightMenuClick(menu: RightMenu): void {
  openMenu(rightmenu(menu));
}

/** Closes the menu, for a screen that it no longer fits. */
export function closeMenu(): void {
  const layer = document.getElementById("right-menu-wrapper");
  if (layer) closeLayer(layer);
}

/** Any tap closes it, and so does Escape. */
export function openMenu(entries: TemplateResult): HTMLElement {
  const layer = openLayer({ id: "right-menu-wrapper", "aria-label": "More" }, entries);
  layer.parentElement?.classList.add("undimmed");
  // The menu closes before the tap reaches an entry: a dialog that opens there gives the focus back to the page.
  layer.parentElement?.addEventListener("click", () => closeLayer(layer), { capture: true });
  layer.addEventListener("keydown", ({ key }) => key === "Escape" && closeLayer(layer));
  return layer;
}

function resetApp(): void {
  if (requireInternet()) corvane_confirm_dialog_show("Do you want to reset app?", wipe);
}

/** Removes all that the app has stored and starts it as a new one. */
const wipe = guard("resetApp", async () => {
  // The network may have gone meanwhile, and without it nobody gets in again.
  if (!requireInternet()) return;
  // Back leads to another screen meanwhile, but doesn't call it off.
  using _loading = await showLoading("Loading", { life: PAGE_LIFE });
  const onSite = OBJECT_USER_DATA?.sso_username || platform.getProperty("sso_username");
  await sendHistory();
  CONTROLLER.getService("User").logout();
  wipeDevice();
  if (onSite) await endSignOnSession(onSite);
  reloadStartPage();
});
