import { fromJson, number, record } from "../../core/shape";
import { RESOURCE_FORMAT } from "../../generic/config/constants";
import { type DownloadRequest, type DownloadTask, parse, platform, replyName, stringify } from "../../native";
import { USER_PRODUCT_TYPE } from "../../session/session";
import { type Copy, copiesOfFolder, copiesOfItem, copiesOfPackage, sourceOf } from "./copies";
import type { ContentItem, PeerSyncService } from "./service";
import type { Counts } from "./state";

/** A file that the peer lacks leaves nothing to try again. */
const TRANSFERRED = [200, 404];

const Envelope = record({ status: number });

/** Milliseconds between two looks at the device's queue of downloads. */
const QUEUE_POLL = 1000;

/** One run of copying. It has counts of its own, so that late answers to an earlier run can't end it. */
export class Transfer {
  readonly counts: Counts = { TOTAL_FILES: 0, DOWNLOADED_FILES: 0, FILES_TRANSFERRED: 0 };
  readonly #host = platform.getHostAddress();
  /** The packages, which the device's queue fetches. It tells nobody when it is done. */
  readonly #queued: DownloadRequest[] = [];
  #nextLook: ReturnType<typeof setTimeout> | undefined;

  constructor(
    private readonly peer: PeerSyncService,
    private readonly onProgress: (hasEnded: boolean) => void,
  ) {}

  get hasEnded(): boolean {
    return this.#hasAllAnswers && !this.#queued.some(isOnItsWay);
  }

  get #hasAllAnswers(): boolean {
    return this.counts.DOWNLOADED_FILES === this.counts.TOTAL_FILES;
  }

  /** Goes on by itself while only packages are awaited. */
  tellProgress(): void {
    const { hasEnded } = this;
    this.onProgress(hasEnded);
    if (this.#hasAllAnswers && !hasEnded) this.#nextLook = setTimeout(() => this.tellProgress(), QUEUE_POLL);
  }

  /** For when the peer's network is left: a package that is still in the queue would stay there for ever. */
  cancelQueued(): void {
    clearTimeout(this.#nextLook);
    for (const { objectid } of this.#queued.filter(isOnItsWay)) platform.cancelDownloads(objectid);
  }

  /** Hands every request to the native part, whose answers come only after this has returned. */
  begin(): "copying" | "nothing" | "unreachable" {
    const items = this.peer.getListOfContentToSync();
    const sites = items && this.peer.getListOfFilesToDownload("sites");
    const modules = sites && this.peer.getListOfFilesToDownload("modules");
    if (!items || !sites || !modules) return "unreachable";

    // An item counts as a video with its poster until its files are known.
    this.counts.TOTAL_FILES = 2 * items.length + sites.length + modules.length;
    if (!this.counts.TOTAL_FILES) return "nothing";
    for (const item of items) {
      const copies = this.#filesOf(item);
      if (!copies) return "unreachable";
      this.counts.TOTAL_FILES -= 2 - copies.filter(({ isAwaited }) => isAwaited).length;
      this.#handOut(copies);
    }
    this.#handOut([...copiesOfFolder("sites", sites), ...copiesOfFolder("modules", modules)]);
    return "copying";
  }

  #filesOf(item: ContentItem): Copy[] | undefined {
    const files = copiesOfItem(this.#host, item);
    if (Array.isArray(files)) return files;
    this.#queued.push(files.request);
    platform.downloadFile(stringify(files.request));
    const entries = this.peer.getListOfFilesToDownload(files.folder);
    return entries && copiesOfPackage(files, entries);
  }

  #handOut(copies: Copy[]): void {
    for (const { path, isAwaited, request } of copies) {
      if (path) {
        const callback = isAwaited ? replyName((reply) => this.onDownloadComplete(reply)) : "";
        downloadFileAsync(request ?? "", sourceOf(this.#host, path), path, callback);
      } else if (isAwaited) {
        this.counts.DOWNLOADED_FILES++;
      }
    }
  }

  private onDownloadComplete(reply: unknown): void {
    const envelope = typeof reply === "string" ? fromJson(reply, Envelope) : Envelope(reply);
    this.counts.DOWNLOADED_FILES++;
    if (envelope && TRANSFERRED.includes(envelope.status)) this.counts.FILES_TRANSFERRED++;
    this.tellProgress();
  }
}

function isOnItsWay({ objectid, youtubeid }: DownloadRequest): boolean {
  const file = platform.isContentAvailable(objectid, youtubeid, RESOURCE_FORMAT, USER_PRODUCT_TYPE, "ebook");
  return parse(file)?.filestatus === "In Progress";
}

function downloadFileAsync(
  data: DownloadRequest | "",
  url: string,
  localurl: string,
  callback: DownloadTask["callback"],
): void {
  platform.makeAsyncTaskCall(
    stringify<DownloadTask>({
      message: "",
      data,
      url,
      localurl,
      method: "download",
      showdialog: "false",
      callback,
    }),
  );
}
