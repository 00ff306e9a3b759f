import type { DownloadRequest } from "./files";
import type { Json } from "./json";
import type { ReplyName } from "./reply";

/** The answer of a call: `status` is the HTTP code, `data` the body. */
export interface ReplyEnvelope {
  status: number;
  data: string;
}

export interface AsyncTask {
  /** Shown in a native dialog while `showdialog` is "true". */
  message: string;
  /** A body, or "file:" and the full path of a file on the device to send. */
  data: string;
  url: string;
  method: "get" | "post";
  showdialog: "true" | "false";
  callback: ReplyName<ReplyEnvelope>;
  classname?: string;
}

/** Fetches a file into the document root. */
export interface DownloadTask {
  message: string;
  data: DownloadRequest | "";
  url: string;
  localurl: string;
  method: "download";
  showdialog: "true" | "false";
  callback: ReplyName<ReplyEnvelope>;
}

export interface Portal {
  /** Like the addresses after it without a slash at the end. */
  getApiDomain(): string;
  getPortalDomain(): string;
  getStaticServerURL(): string;
  /** Host of the video content, without scheme. */
  getVideosDomain(): string;
  /** Nothing calls this at present. */
  getCloudFrontUrl(): string;

  /** "" when no answer came. */
  makeHttpGetCall(url: string): Json<ReplyEnvelope>;
  makeHttpPostCall(url: string, body?: string): Json<ReplyEnvelope>;
  makeAsyncTaskCall(task: Json<AsyncTask | DownloadTask>): void;
  makeAjaxPostAsyncCall(url: string, body: string, callback: ReplyName<ReplyEnvelope>): void;

  /** The same address, signed for the portal. */
  getAuthenticatedURL(url: string, method: "GET" | "POST", target: "cloud"): string;
  /** The address of the external forum, signed. */
  getQRCAuthUrl(url: string): string;
}
