import type { Json } from "./json";
import type { ReplyName } from "./reply";
import type { Id } from "./store";

export interface DownloadRequest {
  objectid: Id;
  objecttype: string;
  serverurl: string;
  /** Below the document root. */
  localurl: string;
  /** Shown when the file has come; "" shows nothing. */
  message: string;
  /** The setting `FILE_DOWNLOAD_ASYNC`. Either way the file is only queued, and the pages ask how far it is. */
  sync: boolean;
  /** The hours after which a file from another device expires; "" for one from the portal. */
  expiryduration: string;
  /** The version of the file. */
  youtubeid: string;
  format: string | number;
  type: "content" | "poster";
  /** The pages leave it empty. */
  onComplete?: string;
  courseid?: string;
  categoryid?: string;
  groupid?: string;
  /** Stands only with files from another device. The pages rely on nothing that it does. */
  remove_file_entry?: "true";
}

export interface FileStatus {
  filestatus: "Available" | "Not Available" | "In Progress";
  /** "new" when it is the version asked for. An older one is told also while that is on its way. */
  version?: "new" | "old";
  /** The version that lies on the device. */
  youtubeid?: string;
  /** The kind of the file on the device, such as "text/html". */
  type?: string;
}

export interface DownloadItem {
  nid: string;
  version: string;
  type: "video" | "ebook" | "quiz";
}

export interface DownloadStatus {
  /** 0 not on the device, 1 downloaded, 2 in progress, 3 an older version is there. */
  status: 0 | 1 | 2 | 3;
  /** Bytes: "done-total". */
  progress: string;
}

export interface DownloadCount {
  downloaded: number;
  queued: number;
}

export interface Files {
  /** Like the two after it without a slash at the end: "http://localhost:8080". */
  getLocalServerPath(): string;
  /** The folder's full path on the device. */
  getDocumentRoot(): string;
  /** A path below the local server, with a slash before it, or a full address. */
  getApplicationFolder(): string;

  /**
   * Looks in the device's memory and on the memory card. Paths lie below the document root and may begin with a slash.
   * File reads give "" for a missing or unreadable file.
   */
  getDataFromFileSystem(path: string): string;
  getDataFromInternalFileSystem(path: string): string;
  /** Reads from the memory card. */
  getDataFromExternalFileSystem(path: string): string;
  saveDataToFileSystem(path: string, text: string): void;

  isFilePresentInDocRoot(path: string): boolean | "true" | "false";
  isFileAvailableInAssets(path: string): boolean;
  isFileAvailableInInternalMemory(nid: Id): boolean;
  deleteFileFromInternalMemory(nid: Id): void;
  /**
   * An empty version asks for any. The product type tells how the student's content comes: "offline" is on memory cards,
   * "hybrid" downloaded or streamed. The file type is that of a `DownloadItem`, or in the generic build captions.
   */
  isContentAvailable(
    nid: Id,
    version: string,
    format: string | number,
    productType: string,
    fileType: string,
  ): Json<FileStatus>;

  downloadFile(request: Json<DownloadRequest>): void;
  /** Answers by `nid`. */
  getContentsDownloadStatus(
    items: Json<DownloadItem[]>,
    callback: ReplyName<Record<string, DownloadStatus>>,
  ): void;
  isDownloadPaused(nid: Id): boolean;
  pauseDownload(nid: Id): void;
  resumeDownload(nid: Id): void;
  cancelDownloads(nid: Id): void;

  /** Counts of files by subject of the group, and by chapter. */
  getCategoryDownloadStatus(groupId: Id): Json<Record<string, DownloadCount>>;
  getCourseDownloadStatus(): Json<Record<string, DownloadCount>>;
  /** Note that all files there were asked for. The pages don't read it. */
  addOrUpdateCategoryDownloadStatus(groupId: Id, categoryId: Id, status: string): void;
  addOrUpdateCourseDownloadStatus(courseId: Id, status: string): void;

  /** The breaks of a video by their ids. */
  getClippingBreaks<T>(nid: Id): Json<Record<string, Json<T>>>;
}
