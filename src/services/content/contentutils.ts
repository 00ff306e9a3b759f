import {
  DOCUMENT_FORMAT,
  OBJECT_CATEGORY,
  OBJECT_VIDEO,
  POSTER_IMAGE_NAME,
  RESOURCE_FORMAT,
  RESOURCE_ONLINE_FORMAT,
  STREAM_TYPE,
} from "../../config/constants";
import {
  AUDIO_DOWNLOAD_INPROGRESS,
  Download_InProgress,
  INTERNET_ERROR,
  Quiz_Download_InProgress,
  VIDEO_DOWNLOAD_INPROGRESS,
} from "../../config/messages";
import { settings } from "../../config/settings";
import { CONTROLLER } from "../../core/controller";
import { readRecord } from "../../core/objectstore";
import type { Place } from "../../core/origin";
import { makeHttpGetCall } from "../../core/portal";
import { dictionary, fromJson, id, list, oneOf, optional, record, type Shape, text } from "../../core/shape";
import {
  type AsyncTask,
  type DownloadStatus,
  type FileStatus,
  type Json,
  platform,
  stringify,
} from "../../native";
import { logError } from "../../native/guard";
import { OBJECT_USER_ID, USER_PRODUCT_TYPE } from "../../session/session";
import { Resource, Subject } from "../catalogue/records";
import { contentPath, type FileKind, fileOf, hasFileState, type Item, isPdf } from "./contentfiles";
import { downloadRequest, posterAddress, posterRequest } from "./downloadrequest";
import { checkDownloads, endDownload, followDownload, isDownloading } from "./downloads";
import { downloadStatus } from "./playback";
import { missingCard } from "./toc";

export const FileAnswer: Shape<FileStatus> = record({
  filestatus: oneOf("Available", "Not Available", "In Progress"),
  version: optional(oneOf("new", "old")),
  youtubeid: optional(text),
  type: optional(text),
});
const Renditions = list(record({ videourl: dictionary(id) }));

const NO_PICTURE = "../platform/media/noimageavailable.jpg";
const DOCUMENT_PICTURE = "../platform/media/document.jpg";
const NO_FILE: FileStatus = { filestatus: "Not Available" };

/** The files of the content: which are on the device, which are on their way, and how they get there. */
export class ContentUtilsService {
  /** Posters queued since the page was loaded. */
  readonly #posters = new Set<string>();

  /** A chapter's files don't count while another memory card is inserted. The packages of quizzes lie on no card. */
  isFileAvailable(nid: string, version: string, courseid: string, kind: FileKind): FileStatus {
    const isOnOtherCard = kind !== "quiz" && missingCard(courseid);
    if (USER_PRODUCT_TYPE === "online" || isOnOtherCard) return NO_FILE;
    return fileStatus(nid, version, kind);
  }

  /** 0 not on the device, 1 downloaded, 2 in progress, 3 an older version; nothing for an unknown answer. */
  checkResourceDownloadStatus(item: Item, courseid: string): DownloadStatus["status"] | undefined {
    const { kind, version } = fileOf(item);
    return downloadStatus(this.isFileAvailable(item.nid, version, courseid, kind));
  }

  /** Draws the download buttons of a list, with one question for all of them. */
  checkDownloadStatus(items: readonly Item[]): void {
    checkDownloads(items.filter(hasFileState).map(downloadItem));
  }

  /** Queues the item's file for a chapter or test collection, unless it is on its way already. */
  fileDownload(
    item: Item,
    courseid: string,
    catid = "",
    isQuiet = false,
    { catid: subject, groupid }: Place = CONTROLLER.place,
  ): void {
    const { kind, version } = fileOf(item);
    if (isDownloading(item.nid) || fileStatus(item.nid, version, kind).filestatus === "In Progress") return;
    const place = { courseid, categoryid: catid || subject, groupid };
    const tid = catid ? readRecord(OBJECT_CATEGORY, catid, Subject)?.tid : undefined;
    const message = `${item.title} downloaded successfully`;
    try {
      platform.downloadFile(stringify(downloadRequest(item, message, place, tid)));
    } catch (error) {
      logError("function : fileDownload\n message:", error);
      if (!isQuiet) platform.showMessage(`${item.title} can't be downloaded.`);
      return;
    }
    if (!isQuiet) platform.showMessage(noticeFor(kind));
    const pictured = kind === "quiz" ? item.contentid : item.nid;
    if (pictured) this.getResourcePosterPath(pictured);
    followDownload(downloadItem(item));
  }

  /** Why `fileDownload` would leave the item out. The app's own set has no reason to. */
  downloadRefusal(_item: Item, _courseid: string): string | undefined {
    return undefined;
  }

  /** Has an item's button offer the download again, after it was cancelled or the file deleted. */
  showDownloadMessage(nid: string): void {
    endDownload(nid);
  }

  /** The poster on the device, else the portal's, which then comes onto the device too. */
  getResourcePosterPath(nid: string): string {
    const resource = readRecord(OBJECT_VIDEO, nid, Resource);
    const meanwhile = resource && isPdf(resource) ? DOCUMENT_PICTURE : undefined;
    return this.getPosterPath(nid, resource?.thumbnail_filename, undefined, meanwhile);
  }

  /** The same for any record that has a picture. */
  getPosterPath(nid: string, thumbnail = "", preset?: string, meanwhile?: string): string {
    const path = contentPath(nid, thumbnail.split("/").at(-1) || `${POSTER_IMAGE_NAME}.jpg`);
    if (String(platform.isFilePresentInDocRoot(path)) === "true") {
      return `${platform.getLocalServerPath()}/${path}`;
    }
    if (!this.#posters.has(nid)) {
      this.#posters.add(nid);
      platform.downloadFile(stringify(posterRequest(nid, path, preset)));
    }
    const isFromPortal = !settings.BOOTSTRAP_IMAGES_SYNC && platform.getNetworkState();
    return meanwhile ?? (isFromPortal ? posterAddress(nid, preset) : NO_PICTURE);
  }

  /**
   * Asks the portal whether the student may have the item: 200 yes, 401 not subscribed, 403 signed out. The addresses
   * of its renditions are left in `activeresourcepath`; with 401 they are those of a preview, if there is one.
   */
  getResourceStatus(nid: string, type: string, courseid: string, isDownload = false, tid = ""): number {
    const form =
      type === "pdf" || type === "Document"
        ? { format: DOCUMENT_FORMAT }
        : { format: RESOURCE_ONLINE_FORMAT, stream: STREAM_TYPE };
    const { status, data } = makeHttpGetCall("/api/downloadcontent", {
      nid,
      ...form,
      download: isDownload || undefined,
      uid: OBJECT_USER_ID,
      courseid,
      cat_id: tid,
    });
    // The status is the answer, also without addresses.
    CONTROLLER.setVariable("activeresourcepath", Renditions(data)?.[0]?.videourl ?? {});
    return status;
  }

  uploadFiletoServer(request: Json<AsyncTask>): typeof INTERNET_ERROR | undefined {
    if (!platform.getNetworkState()) return INTERNET_ERROR;
    platform.makeAsyncTaskCall(request);
    return undefined;
  }
}

function fileStatus(nid: string, version: string, kind: FileKind): FileStatus {
  const ask = (stamp: string) =>
    fromJson(platform.isContentAvailable(nid, stamp, RESOURCE_FORMAT, USER_PRODUCT_TYPE, kind), FileAnswer) ??
    NO_FILE;
  const file = ask(version);
  // The package of a quiz may have come without a version.
  return kind === "quiz" && file.filestatus === "Not Available" ? ask("") : file;
}

function downloadItem(item: Item) {
  const { kind, version } = fileOf(item);
  return { nid: item.nid, version, type: kind };
}

function noticeFor(kind: FileKind): string {
  if (kind === "quiz") return Quiz_Download_InProgress;
  if (kind === "ebook") return Download_InProgress;
  return CONTROLLER.getVariable("audioPrep") ? AUDIO_DOWNLOAD_INPROGRESS : VIDEO_DOWNLOAD_INPROGRESS;
}
