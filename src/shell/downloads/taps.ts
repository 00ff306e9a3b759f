import { CONTROLLER } from "../../core/controller";
import { corvane_confirm_dialog_show } from "../../core/dialogs";
import { platform } from "../../native";
import type { Item } from "../../services/content/contentfiles";
import { type ButtonState, shownFor } from "../../services/content/downloads";
import { USER_PRODUCT_TYPE } from "../../session/session";
import { reDownloadAndDeleteDialog, showDownloadActionDialog } from "../access/downloaddialogs";

/** The item of a download button. `courseid` is its chapter or test collection. */
export interface Target {
  nid: string;
  courseid: string;
}

/** How a kind of item is downloaded. Whoever refuses has told the student why. */
export interface DownloadRules {
  read(nid: string): Item | undefined;
  /** Asked first on every tap. */
  mayTap(target: Target, state: ButtonState): boolean;
  /** Asked before a file is offered for deleting or renewing. */
  mayManage?(target: Target): boolean;
  /** The portal checks the subscription of a first download by its subject. */
  namesSubject?: boolean;
  /** A quiz's package, which never lies on a memory card. */
  isPackage?: boolean;
  /** False where a running download can't be paused, and counts as a downloaded one. */
  pauses?: boolean;
  afterStart?(item: Item): void;
}

/** `drawn` is what the button shows; missing when the tap came before the list had asked for it. */
export function onDownloadTap(rules: DownloadRules, target: Target, drawn?: ButtonState): void {
  const state = stateNow(rules, target, drawn);
  if (!rules.mayTap(target, state)) return;
  if (state === "delete" || (state === "inprogress" && rules.pauses === false)) {
    // Students with memory cards press long for that.
    if (USER_PRODUCT_TYPE !== "offline") redownloadOrDeleteDownloadedContent(rules, target);
    return;
  }
  const item = rules.read(target.nid);
  if (!item) return;
  if (state === "inprogress") return showDownloadActionDialog(item);
  const catid = rules.namesSubject ? CONTROLLER.getVariable("activecatid") : "";
  CONTROLLER.getService("ContentUtils").fileDownload(item, target.courseid, catid);
  rules.afterStart?.(item);
}

/** A ring still turns for a while after its file has come. */
function stateNow(rules: DownloadRules, { nid, courseid }: Target, drawn?: ButtonState): ButtonState {
  if (drawn && (drawn !== "inprogress" || rules.pauses === false)) return drawn;
  const item = rules.read(nid);
  const status = item && CONTROLLER.getService("ContentUtils").checkResourceDownloadStatus(item, courseid);
  const { state } = shownFor({ status: status ?? 0, progress: "" });
  // The device doesn't tell it of every document.
  return drawn && state === "download" ? drawn : state;
}

export function redownloadOrDeleteDownloadedContent(rules: DownloadRules, target: Target): void {
  const { nid, courseid } = target;
  const item = rules.read(nid);
  if (!item) return;
  const files = CONTROLLER.getService("ContentUtils");
  const status = files.checkResourceDownloadStatus(item, courseid);
  const isHere = status === 1 || status === 3;
  if (!(isHere || rules.isPackage) || rules.mayManage?.(target) === false) return;

  const what = rules.isPackage ? "quiz" : "file";
  // The app deletes nothing from a memory card.
  if (rules.isPackage ? isHere : platform.isFileAvailableInInternalMemory(nid)) {
    reDownloadAndDeleteDialog(
      `Are you sure, you want to re-download or delete this ${what}?`,
      item,
      courseid,
    );
  } else {
    corvane_confirm_dialog_show(`Are you sure, you want to re-download this ${what}?`, () =>
      files.fileDownload(item, courseid),
    );
  }
}
