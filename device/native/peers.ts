import type { DownloadTask, Peers, ReplyEnvelope } from "../../src/native";
import { courseRecords } from "../content/course";
import { BOOK, LECTURE } from "../screens/places";
import type { FileStore } from "./files";
import { callPage } from "./page";

export const PEER = '"asha-mavrin"';
export const PEER_HOST = "http://192.168.43.1:8080";

/** What the server of a peer answers. A list is any value, or a status for a failure. */
export interface Offer {
  content: unknown;
  folders: Record<string, unknown>;
  /** The statuses of files that don't come, by the target's path. */
  statuses?: Record<string, number>;
}

function sampleOffer(): Offer {
  const item = (objectid: string, content_path: string, format: string | number) => {
    const youtubeid = courseRecords().get(objectid)?.youtube_id;
    return { content_path, objectid, youtubeid, format, expiry_hours: null, posterpath: "medium.jpg" };
  };
  return {
    content: [item(LECTURE, "lecture.mp4", 480), item(BOOK, `video/${BOOK}/pages.zip`, "original")],
    folders: {
      sites: [{ localurl: "/sites/default/files/ray diagram.png" }],
      modules: {},
      [`video/${BOOK}`]: [1, 2].map((page) => ({ localurl: `video/${BOOK}/page-${page}.page` })),
    },
  };
}

/** The devices nearby: Asha's sends, Ravi's can't be joined, and a printer is no peer. They need no internet. */
export class Neighbours implements Peers {
  /** A test may give Asha's device other things to send. */
  offer: Offer | undefined;
  #isJoined = false;
  #hotspotPolls = 0;
  #downloads = 0;

  constructor(
    private readonly files: FileStore,
    private readonly isOnline: () => boolean,
    private readonly latency: number,
  ) {}

  clear() {
    this.offer = undefined;
    this.#isJoined = false;
  }

  createWiFiHotSpot() {
    this.#hotspotPolls = 0;
  }

  disableWiFiHotSpot() {}

  /** Somebody joins soon after the hotspot has opened. */
  getConnectedPeerList() {
    return JSON.stringify(this.#hotspotPolls++ ? [{ IpAddr: "192.168.43.7" }] : []);
  }

  getPeerServerList() {
    const names = [PEER, "Office printer", "ravi-mavrin"];
    return JSON.stringify(names.map((device, place) => ({ device, IpAddr: `192.168.43.${place + 1}` })));
  }

  connectToPeerServer(device: string) {
    this.#isJoined = device === PEER;
    this.#downloads = 0;
    return this.#isJoined;
  }

  disableWiFi() {
    this.#isJoined = false;
  }

  getClientName() {
    return "mavrin";
  }

  getHostAddress() {
    return PEER_HOST;
  }

  getLocalAuthURL(path: string) {
    return `${path}?signature=valid`;
  }

  /** The local content server is there while the device has network. */
  connectToServer() {
    const outcome = this.isOnline() ? "success" : "Failed";
    setTimeout(() => Reflect.get(window, "onAsyncTaskCompleted")?.("smartapp", outcome), 8 * this.latency);
  }

  /** A request for one of the peer's lists. */
  answer(url: string): ReplyEnvelope | undefined {
    if (!this.#isJoined) return undefined;
    const { content, folders } = this.offer ?? sampleOffer();
    const query = new URL(url).searchParams;
    const signed = query.get("signature") === "valid" ? content : 403;
    const list = query.has("path") ? (folders[query.get("path") ?? ""] ?? []) : signed;
    return typeof list === "number"
      ? { status: list, data: "" }
      : { status: 200, data: JSON.stringify(list) };
  }

  /** Files come one after the other; every second one is reported as text. */
  download({ data, localurl, callback }: DownloadTask) {
    const status = this.#isJoined ? (this.offer?.statuses?.[localurl] ?? 200) : 400;
    if (status === 200 && data && data.type === "content") this.files.put(data.objectid, data.youtubeid);
    else if (status === 200) this.files.saveDataToFileSystem(localurl, "");
    const reply = { status, data: "" };
    const turn = ++this.#downloads;
    callPage(callback, turn % 2 ? reply : JSON.stringify(reply), 4 * turn * this.latency);
  }
}
