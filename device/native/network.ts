import type { AsyncTask, DownloadTask, Portal as Network, ReplyEnvelope } from "../../src/native";
import { type Json, parse, stringify } from "../../src/native/json";
import type { Portal } from "../portal";
import { PORTAL } from "../portal/origin";
import { compareWithPaper, type Method } from "../portal/paper";
import { callPage } from "./page";
import { type Neighbours, PEER_HOST } from "./peers";

/** Milliseconds after which a call that the page waits for gives up. */
const PATIENCE = 15_000;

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
    const answer = url.startsWith(PEER_HOST) ? this.#peers.answer(url) : this.#now("GET", url);
    return answer ? stringify(answer) : "";
  }

  makeHttpPostCall(url: string, body?: string): Json<ReplyEnvelope> {
    const answer = this.#now("POST", url, body);
    return answer ? stringify(answer) : "";
  }

  makeAsyncTaskCall(text: Json<AsyncTask | DownloadTask>) {
    const task = parse(text);
    if (task?.method === "download") this.#peers.download(task);
    else if (task) this.#later(task.method === "get" ? "GET" : "POST", task.url, task.data, task.callback);
  }

  makeAjaxPostAsyncCall(url: string, body: string, callback: string) {
    this.#later("POST", url, body, callback);
  }

  /** Whoever takes the address asks for it: a player, a frame or the page itself. */
  getAuthenticatedURL(url: string, method: Method = "GET") {
    compareWithPaper(method, url);
    return `${url}${url.includes("?") ? "&" : "?"}signature=valid`;
  }

  /** Leads to a page that stands in for the institute's forum. */
  getQRCAuthUrl(url: string) {
    return this.getAuthenticatedURL(
      `${location.origin}/device/sites/forum.html${url.slice(url.indexOf("?"))}`,
    );
  }

  /** The page stands still until a slow portal has answered. */
  #now(method: Method, url: string, body?: string): ReplyEnvelope | undefined {
    const answer = this.#ask(method, url, body);
    const delay = answer ? this.#portal.delayOf(url) : 0;
    const end = performance.now() + Math.min(delay, PATIENCE);
    while (performance.now() < end);
    return delay > PATIENCE ? undefined : answer;
  }

  #later(method: Method, url: string, body: string, callback: string) {
    const answer = this.#ask(method, url, body) ?? { status: 400, data: "" };
    const delay = this.#latency + this.#portal.delayOf(url);
    if (delay < Infinity) callPage(callback, answer, delay);
  }

  /** Gives nothing without network. */
  #ask(method: Method, url: string, body?: string): ReplyEnvelope | undefined {
    if (!this.#isOnline()) return undefined;
    compareWithPaper(method, url, body);
    return this.#portal.answer(url, body);
  }
}
