/*
 * Handles the back key and dialog placement on the page where the transfer runs alone; start.ts
 * passes the three exported functions to publish. Both dialog functions write inline styles
 * through one helper, so a later call replaces the properties it names and leaves the rest
 * standing.
 */
import { closeDialog } from "../../../core/dialogs";
import { disableZoom, scroller } from "../../../core/dom/page";
import { CONTROLLER } from "../../../generic/controller";
import { platform } from "../../../native";
import { guard } from "../../../native/guard";
import { PlayerManager } from "../../../player/manager";
import { closeOpen } from "../../../shell/frame/back/back";

const DIALOG_HEIGHT = 226;

/** The back key of this page, which knows dialogs and the search but none of the app's other layers. */
export function handleBackClick(): string {
  // A truthy result ends the key press here, so one press doesn't both close a dialog and leave
  // the screen behind it.
  if (closeDialog()) {
    guard("dispose", () => PlayerManager.currPlayer?.dispose())();
    disableZoom();
    platform.setDeviceOrientation("portrait");
  } else if (document.querySelector("#header.searching")) {
    document.querySelector<HTMLFormElement>("#search_wrapper")?.reset();
    closeOpen("search");
  } else {
    CONTROLLER.onBack();
  }
  return "";
}

export function calculateDialogHeight(difference: number): void {
  styleDialogs({ minHeight: `${DIALOG_HEIGHT - difference}px` });
}

/** Places the open dialogs; their look is the style sheet's. */
export function setdialogstyle(left?: number, top?: number, fullscreen = false): void {
  // With an inner height of 626 and no arguments, top becomes (626 - 226) / 2 = 200px. Given left
  // alone it becomes 0px, and a given top wins even when it is 0.
  const middle = left === undefined ? (window.innerHeight - DIALOG_HEIGHT) / 2 : 0;
  styleDialogs(
    fullscreen
      ? {
          position: "absolute",
          inset: "0",
          width: "100vw",
          maxWidth: "none",
          height: "100vh",
          maxHeight: "none",
        }
      : { position: "absolute", top: `${top ?? middle}px` },
  );
  scroller()?.scrollTo({ top: 0, behavior: "smooth" });
}

function styleDialogs(style: Partial<CSSStyleDeclaration>): void {
  for (const dialog of document.querySelectorAll<HTMLElement>("[role=dialog]")) {
    Object.assign(dialog.style, style);
  }
}
