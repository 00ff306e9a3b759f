/*
 * Brings up the standalone transfer in one call: state and tables first, then the page and its
 * published functions, then the session, and the first view last. HostedView reads runsAlone when
 * it draws a header, so the flag must be set before any view loads.
 */
import { replacePageBoxes } from "../../../core/dialogs";
import { disableZoom, replaceWrappers } from "../../../core/dom/page";
import { guardTaps } from "../../../core/dom/taps";
import { CONTROLLER } from "../../../generic/controller";
import { publish } from "../../../native";
import { restoreSessionUser, setProductType } from "../../../session/session";
import { transferScreens, transferServices } from "../screens";
import { transferState } from "../state";
import { calculateDialogHeight, handleBackClick, setdialogstyle } from "./client";

/** Runs the transfer on a page of its own, with its own tables, header and back key. */
export function startTransferPage(): void {
  transferState.runsAlone = true;
  // HomePage joins the shared screens only here; SyncView goes back to it only when runsAlone is
  // set.
  CONTROLLER.loadConfig(transferServices, {
    ...transferScreens,
    HomePage: { load: async () => (await import("./homepage")).HomePageView },
  });
  disableZoom();
  replaceWrappers();
  guardTaps();
  replacePageBoxes();
  publish({ handleBackClick, calculateDialogHeight, setdialogstyle });
  restoreSessionUser();
  setProductType("offline");
  CONTROLLER.loadView("HomePage");
}
