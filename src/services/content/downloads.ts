import { dictionary, number, record, text } from "../../core/shape";
import { type DownloadItem, platform, replyName, stringify } from "../../native";

export type ButtonState = "download" | "inprogress" | "delete";

export interface Shown {
  state: ButtonState;
  /** How much has come, while it downloads. */
  percent?: number;
  /** An older version lies on the device. */
  isOutdated?: boolean;
}

const Statuses = dictionary(record({ status: number, progress: text }));

const POLL = 10_000;

/** The downloads that run, by nid. */
const DOWNLOAD_FILES_IN_PROGRESS = new Map<string, DownloadItem>();
let poll: ReturnType<typeof setInterval> | undefined;

let tell: (nid: string, shown: Shown) => void = () => {};

/** Whoever draws the items hears here how far each is. */
export function onDownloadState(listener: typeof tell): void {
  tell = listener;
}

/** Asks once for all the items, tells their states, and goes on asking for those that download. */
export function checkDownloads(items: DownloadItem[]): void {
  if (!items.length) return;
  const asked = items.map((item) => ({ item, ran: DOWNLOAD_FILES_IN_PROGRESS.has(item.nid) }));
  const answer = (given: unknown) => {
    const statuses = Statuses(given) ?? {};
    for (const { item, ran } of asked) {
      const status = statuses[item.nid];
      // One that has begun or ended since then is further than the answer.
      if (status && ran === DOWNLOAD_FILES_IN_PROGRESS.has(item.nid)) show(item, shownFor(status));
    }
  };
  platform.getContentsDownloadStatus(stringify(items), replyName(answer));
}

export function isDownloading(nid: string): boolean {
  return DOWNLOAD_FILES_IN_PROGRESS.has(nid);
}

export function followDownload(item: DownloadItem): void {
  show(item, { state: "inprogress" });
}

/** The download was cancelled, or the file deleted. An older version may have stayed. */
export function endDownload(nid: string): void {
  const item = DOWNLOAD_FILES_IN_PROGRESS.get(nid);
  DOWNLOAD_FILES_IN_PROGRESS.delete(nid);
  tell(nid, { state: "download" });
  if (item) checkDownloads([item]);
}

/** What the button shows for a state that the device tells. */
export function shownFor({ status, progress }: { status: number; progress: string }): Shown {
  if (status === 1) return { state: "delete" };
  if (status !== 2) return { state: "download", isOutdated: status === 3 };
  const [done = 0, total = 0] = progress.split("-").map(Number);
  const percent = total > 0 ? Math.floor((100 * done) / total) : 0;
  return percent === 100 ? { state: "delete" } : { state: "inprogress", percent: Math.min(percent, 99) };
}

function show(item: DownloadItem, shown: Shown): void {
  tell(item.nid, shown);
  if (shown.state === "inprogress") {
    DOWNLOAD_FILES_IN_PROGRESS.set(item.nid, item);
    poll ??= setInterval(askAgain, POLL);
  } else DOWNLOAD_FILES_IN_PROGRESS.delete(item.nid);
}

function askAgain(): void {
  if (DOWNLOAD_FILES_IN_PROGRESS.size) {
    checkDownloads([...DOWNLOAD_FILES_IN_PROGRESS.values()]);
  } else {
    clearInterval(poll);
    poll = undefined;
  }
}
