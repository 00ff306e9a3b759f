import type { AsyncTask, DownloadTask, Portal as Network, ReplyEnvelope } from "../../src/native";
import { type Json, parse, stringify } from "../../src/native/json";
import type { Portal } from "../portal";
import { PORTAL } from "../portal/origin";
import { callPage } from "./page";
import { type Neighbours, PEER_HOST } from "./peers";

/** The calls to the portal. Without network a call that waits gets "", the others an envelope with status 400. */
export class PortalLink implements Network {
  readonly #portal: Portal;
  readonly #peers: Neighbours;
  readonly #isOnline: () => boolean;
  readonly #latency: number;

  constructor(portal: Portal, peers: Neighbours, isOnline: () => boolean, latency: number) {
    this.#portal = portal;
    this.#peers = peers;
    this.#isOnline = isOnline;
    this.#latency = latency;
  }

  getApiDomain() {
    return PORTAL;
  }

  getPortalDomain() {
    return PORTAL;
  }

  getStaticServerURL() {
    return `${PORTAL}/static`;
  }

  getVideosDomain() {
    return new URL(PORTAL).host;
  }

  getCloudFrontUrl() {
    return PORTAL;
  }

  makeHttpGetCall(url: string): Json<ReplyEnvelope> {
    if (!url.startsWith(PEER_HOST)) return this.makeHttpPostCall(url);
    const answer = this.#peers.answer(url);
    return answer ? stringify(answer) : "";
  }

  makeHttpPostCall(url: string, body?: string): Json<ReplyEnvelope> {
    return this.#isOnline() ? stringify(this.#portal.answer(url, body)) : "";
  }

  makeAsyncTaskCall(text: Json<AsyncTask | DownloadTask>) {
    const task = parse(text);
    if (task?.method === "download") this.#peers.download(task);
    else if (task) this.#later(task.url, task.data, task.callback);
  }

  makeAjaxPostAsyncCall(url: string, body: string, callback: string) {
    this.#later(url, body, callback);
  }

  getAuthenticatedURL(url: string) {
    return `${url}${url.includes("?") ? "&" : "?"}signature=valid`;
  }

  /** Leads to a page that stands in for the institute's forum. */
  getQRCAuthUrl(url: string) {
    return this.getAuthenticatedURL(
      `${location.origin}/device/sites/forum.html${url.slice(url.indexOf("?"))}`,
    );
  }

  #later(url: string, body: string, callback: string) {
    const answer = this.#isOnline() ? this.#portal.answer(url, body) : { status: 400, data: "" };
    callPage(callback, answer, this.#latency);
  }
}
