import type {
  DownloadCount,
  DownloadItem,
  DownloadRequest,
  DownloadStatus,
  FileStatus,
  Files,
  Id,
} from "../../src/native";
import { type Json, parse, stringify } from "../../src/native/json";
import { breaksOf } from "../content/breaks";
import { questionFile } from "../content/fill";
import { compareWithPaper } from "../portal/paper";
import type { Overlay } from "./overlay";
import { callPage } from "./page";
import { Shelf } from "./shelf";
import type { ObjectStore } from "./store";

interface MemoryCard {
  /** "content.toc" lists what lies on this card, "product.toc" the card of each chapter. */
  tables?: Record<string, string>;
  versions?: Record<string, string>;
}

/** Every file has the same size. */
const SIZE = 8_000_000;

/** A file of an item, and where the item lies. */
interface Copy {
  version: string;
  courseid?: string;
  categoryid?: string;
  groupid?: string;
}

interface Download extends Copy {
  message: string;
  /** Bytes that had come when it last started or paused. */
  done: number;
  /** Milliseconds; absent while it pauses. */
  since?: number;
}

/** Files and downloads. A download goes on with the clock, also while no page is open. */
export class FileStore implements Files {
  readonly #texts: Shelf;
  readonly #card: Shelf;
  readonly #downloads: Shelf;
  /** The files in the device's memory. */
  readonly #copies: Shelf;

  readonly #overlay: Overlay;
  readonly #seconds: number;
  readonly #store: ObjectStore;

  constructor(store: ObjectStore, overlay: Overlay, seconds: number, storage?: Storage) {
    this.#store = store;
    this.#overlay = overlay;
    this.#seconds = seconds;
    this.#texts = new Shelf("file", storage);
    this.#card = new Shelf("card", storage);
    this.#downloads = new Shelf("download", storage);
    this.#copies = new Shelf("copy", storage);
    for (const nid of this.#downloads.keys()) this.#watch(nid);
  }

  clear() {
    for (const shelf of [this.#texts, this.#card, this.#downloads, this.#copies]) shelf.clear();
  }

  /** Puts a file onto the device as if it had been downloaded before. */
  put(nid: Id, version: string) {
    this.#copies.set(String(nid), stringify<Copy>({ version }));
  }

  /** Leaves a download of that version half done, and pausing. */
  putHalf(nid: Id, version: string) {
    this.#downloads.set(String(nid), stringify<Download>({ version, message: "", done: SIZE / 2 }));
  }

  /** A memory card has tables of contents and versions of items; without a card the slot is empty. */
  insertCard({ tables = {}, versions = {} }: MemoryCard = {}) {
    this.#card.clear();
    for (const [name, text] of Object.entries(tables)) this.#card.set(name, text);
    for (const [nid, version] of Object.entries(versions)) this.#card.set(`video/${nid}`, version);
  }

  getLocalServerPath() {
    return location.origin;
  }

  getDocumentRoot() {
    return "/storage/mavrin";
  }

  getApplicationFolder() {
    return "/app/Mavrin2";
  }

  getDataFromFileSystem(path: string) {
    return this.getDataFromInternalFileSystem(path) || this.getDataFromExternalFileSystem(path);
  }

  getDataFromInternalFileSystem(path: string) {
    return this.#texts.get(path) ?? questionFile(this.#store, path);
  }

  getDataFromExternalFileSystem(path: string) {
    return this.#card.get(path) ?? "";
  }

  saveDataToFileSystem(path: string, text: string) {
    this.#texts.set(path, text);
  }

  isFilePresentInDocRoot(path: string) {
    return this.#texts.has(path);
  }

  isFileAvailableInAssets() {
    return false;
  }

  isFileAvailableInInternalMemory(nid: Id) {
    this.#running(nid);
    return this.#copies.has(String(nid));
  }

  deleteFileFromInternalMemory(nid: Id) {
    this.#copies.delete(String(nid));
  }

  /** Nobody looks at the memory card for a course that doesn't come on one. */
  isContentAvailable(nid: Id, version: string, _format: unknown, product: string): Json<FileStatus> {
    const inProgress = this.#running(nid) !== undefined;
    const copy = product === "offline" ? this.#copyOf(nid) : this.#ownCopyOf(nid);
    if (copy === undefined) return stringify({ filestatus: inProgress ? "In Progress" : "Not Available" });
    return stringify({
      filestatus: inProgress ? "In Progress" : "Available",
      version: version === "" || version === copy ? "new" : "old",
      youtubeid: copy,
    });
  }

  downloadFile(request: Json<DownloadRequest>) {
    const wanted = parse(request);
    if (wanted) compareWithPaper("GET", wanted.serverurl);
    if (wanted?.type === "poster") this.#texts.set(wanted.localurl, "");
    else if (wanted) {
      const { objectid, youtubeid, message, courseid, categoryid, groupid } = wanted;
      this.#start(String(objectid), { version: youtubeid, message, courseid, categoryid, groupid, done: 0 });
    }
  }

  getContentsDownloadStatus(items: Json<DownloadItem[]>, callback: string) {
    const entries = (parse(items) ?? []).map(({ nid, version }) => {
      const inProgress = this.#running(nid) !== undefined;
      const copy = this.#copyOf(nid);
      const onDevice = copy === undefined ? 0 : copy === version ? 1 : 3;
      return [nid, { status: inProgress ? 2 : onDevice, progress: this.getDownloadProgress(nid) }] as const;
    });
    callPage(callback, Object.fromEntries<DownloadStatus>(entries));
  }

  getDownloadProgress(nid: Id) {
    const done = this.#running(nid)?.done ?? (this.#copyOf(nid) === undefined ? 0 : SIZE);
    return `${done}-${SIZE}`;
  }

  isDownloadPaused(nid: Id) {
    const download = this.#running(nid);
    return download !== undefined && download.since === undefined;
  }

  pauseDownload(nid: Id) {
    const download = this.#running(nid);
    if (download) this.#downloads.set(String(nid), stringify({ ...download, since: undefined }));
  }

  resumeDownload(nid: Id) {
    const download = this.#running(nid);
    if (download) this.#start(String(nid), download);
  }

  cancelDownloads(nid: Id) {
    this.#downloads.delete(String(nid));
  }

  getCategoryDownloadStatus(groupId: Id) {
    return this.#countBy("categoryid", (file) => file.groupid === String(groupId));
  }

  getCourseDownloadStatus() {
    return this.#countBy("courseid", () => true);
  }

  addOrUpdateCategoryDownloadStatus() {}
  addOrUpdateCourseDownloadStatus() {}

  /** They come with the lecture's file. */
  getClippingBreaks<T>(nid: Id) {
    const records = this.#copies.get(String(nid)) ? Object.entries(breaksOf(String(nid))) : [];
    return stringify(Object.fromEntries(records.map(([id, record]) => [id, stringify(record as T)])));
  }

  /** All files asked for count as queued, those that have come as downloaded too. */
  #countBy(field: "categoryid" | "courseid", wanted: (file: Copy) => boolean) {
    const counts: Record<string, DownloadCount> = {};
    for (const shelf of [this.#copies, this.#downloads]) {
      for (const text of shelf.values()) {
        const file = parse<Copy>(text);
        const id = file?.[field];
        if (!file || !id || !wanted(file)) continue;
        const { downloaded, queued } = counts[id] ?? { downloaded: 0, queued: 0 };
        counts[id] = { downloaded: downloaded + (shelf === this.#copies ? 1 : 0), queued: queued + 1 };
      }
    }
    return stringify(counts);
  }

  #copyOf(nid: Id) {
    return this.#ownCopyOf(nid) ?? this.#card.get(`video/${nid}`);
  }

  #ownCopyOf(nid: Id) {
    return parse<Copy>(this.#copies.get(String(nid)) ?? "")?.version;
  }

  #start(nid: string, download: Download) {
    this.#downloads.set(nid, stringify({ ...download, since: Date.now() }));
    this.#watch(nid);
  }

  /** Ends the download in time, so that its message shows then. */
  #watch(nid: string) {
    const download = this.#running(nid);
    if (download?.since)
      setTimeout(() => this.#running(nid), (1 - download.done / SIZE) * this.#seconds * 1000);
  }

  /** The download as it stands now. One that has ended becomes a file on the device. */
  #running(nid: Id): Download | undefined {
    const download = parse<Download>(this.#downloads.get(String(nid)) ?? "");
    if (!download?.since) return download;
    const now = Date.now();
    const done = download.done + Math.ceil(((now - download.since) / 1000 / this.#seconds) * SIZE);
    if (done < SIZE) return { ...download, done, since: now };
    const { message, done: _, since, ...copy } = download;
    this.#downloads.delete(String(nid));
    this.#copies.set(String(nid), stringify<Copy>(copy));
    if (message) this.#overlay.toast(message);
    return undefined;
  }
}
