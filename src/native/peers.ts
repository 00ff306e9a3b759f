import type { Json } from "./json";

export interface Peer {
  device: string;
  IpAddr: string;
}

/** Content from device to device over Wi-Fi, and the link to a local content server. */
export interface Peers {
  createWiFiHotSpot(name: string): void;
  disableWiFiHotSpot(userName: string): void;
  /** The devices that joined this one's hotspot. */
  getConnectedPeerList(): Json<unknown[]>;

  getPeerServerList(): Json<Peer[]>;
  /** Returns when the device has joined the peer's network, or failed to. */
  connectToPeerServer(device: string): boolean;
  disableWiFi(device: string): void;
  /** The piece that the names of sending devices carry. */
  getClientName(): string;
  getHostAddress(): string;
  /** The same path, signed for the peer's server. */
  getLocalAuthURL(path: string): string;

  /** Answers through `onAsyncTaskCompleted`. */
  connectToServer(): void;
}
