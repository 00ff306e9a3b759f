import { html } from "lit-html";
import { icon } from "../../core/markup/icons";
import { dictionary, fromJson, number, record } from "../../core/shape";
import { platform } from "../../native";
import { USER_PRODUCT_TYPE } from "../../session/session";
import { OBJECT_CATEGORY } from "../config/constants";
import { settings } from "../config/settings";
import { CONTROLLER } from "../controller";
import { counterState } from "./state";
import "./counters.css";

export type Scope = "subject" | "chapter";

const POLL = 10_000;
const Counts = dictionary(record({ downloaded: number, queued: number }));

let poll: ReturnType<typeof setTimeout> | undefined;

/** Whether the device can tell of the learner's files: not when all is streamed, or the memory card is missing. */
export function keepsFiles(): boolean {
  if (USER_PRODUCT_TYPE === "online") return false;
  return settings.CHECK_SDCARD_CONTENT !== "offline" || platform.getDataFromFileSystem("content.toc") !== "";
}

/** The button for all files of a subject or chapter, with the counter of those that have come. */
export const downloadAllButton = (
  scope: Scope,
  { nid, title }: { nid: string; title: string },
  tap: () => void,
) => html`
  <div class="download_all">
    <span id="content_status_${nid}" class="soft" data-scope=${scope} nid=${nid}></span>
    <button type="button" class="icon_button" nid=${nid} aria-label="Download ${title}" @click=${tap}>
      ${icon("download")}
    </button>
  </div>`;

/** Fills the counters that a screen has just drawn, and keeps them up to date. */
export function resumeDownloadProgress(scope: Scope): void {
  if (counterState[scope]) showDownloadProgress(scope);
}

/** Fills the counters on the page, again and again while files are missing. */
export function showDownloadProgress(scope: Scope): void {
  counterState[scope] = true;
  const counters = document.querySelectorAll(`.download_all > [data-scope=${scope}]`);
  if (!counters.length) return;
  const answer =
    scope === OBJECT_CATEGORY
      ? platform.getCategoryDownloadStatus(CONTROLLER.getVariable("activegroupid") ?? "")
      : platform.getCourseDownloadStatus();
  const counts = fromJson(answer, Counts) ?? {};
  for (const counter of counters) {
    const count = counts[counter.getAttribute("nid") ?? ""];
    counter.textContent = count ? `${count.downloaded}/${count.queued}` : "";
  }
  clearTimeout(poll);
  const isRunning = Object.values(counts).some(({ downloaded, queued }) => downloaded < queued);
  if (isRunning) poll = setTimeout(showDownloadProgress, POLL, scope);
}
