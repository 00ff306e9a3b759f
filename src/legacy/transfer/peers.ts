import { fromJson, list, record, text } from "../../core/shape";
import type { Peer } from "../../native";

/** Milliseconds between two looks at who is near. */
export const SCAN_INTERVAL = 5000;

export interface NamedPeer extends Peer {
  username: string;
}

const Peers = list(record({ device: text, IpAddr: text }));

/** The devices that run this same app, each under its user's name. Nothing for an unreadable list. */
export function namedPeers(json: string, clientName: string): NamedPeer[] | undefined {
  return fromJson(json, Peers)?.flatMap((peer) => {
    const end = peer.device.indexOf(`-${clientName}`);
    return end < 0 ? [] : { ...peer, username: peer.device.slice(0, end).replace('"', "") };
  });
}
