import { CONTROLLER } from "../../core/controller";
import { onLongPress } from "../../core/dom/longpress";
import { guard } from "../../native/guard";
import type { ButtonState } from "../../services/content/downloads";
import { USER_PRODUCT_TYPE } from "../../session/session";
import { downloadButton } from "../../widgets/controls/downloadbutton";
import { WATCH_HOURS_EXCEEDED } from "../access/watchhours";
import type { DownloadKind } from "./kinds";

const chapter = () => CONTROLLER.getVariable("activecourseid") ?? "";
const loadRules = () => Promise.all([import("./kinds"), import("./taps")]);

/** An item's download button with all that it does. It counts for the open chapter, or for that collection. */
export const downloadControl = (kind: DownloadKind, nid: string, courseid = chapter()) =>
  downloadButton(nid, (state) => tapDownload(kind, nid, state, courseid));

export const tapDownload = guard(
  "tapDownload",
  async (kind: DownloadKind, nid: string, state: ButtonState | undefined, courseid: string) => {
    const [{ KINDS }, { onDownloadTap }] = await loadRules();
    onDownloadTap(KINDS[kind], { nid, courseid }, state);
  },
);

/** What is downloaded has no button on a memory-card product: a long press on its row (`data-nid`) stands in. */
export function bindRedownloadResourceClick(list: Element | null, kind: DownloadKind): void {
  if (USER_PRODUCT_TYPE !== "offline") return;
  const manage = guard("bindRedownloadResourceClick", async (nid: string) => {
    if (WATCH_HOURS_EXCEEDED) return;
    const [{ KINDS }, { redownloadOrDeleteDownloadedContent }] = await loadRules();
    redownloadOrDeleteDownloadedContent(KINDS[kind], { nid, courseid: chapter() });
  });
  onLongPress(list, manage);
}
