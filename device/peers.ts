/*
 * Implements the native peer interface with fixed answers: both lists are empty JSON arrays as
 * text, and connecting reports false.
 */
import type { Peers } from "../src/native";

/** No other device is near. */
export const peers: Peers = {
  createWiFiHotSpot() {},
  disableWiFiHotSpot() {},
  getConnectedPeerList: () => "[]",
  getPeerServerList: () => "[]",
  connectToPeerServer: () => false,
  disableWiFi() {},
  getClientName: () => "mavrin",
  getHostAddress: () => "",
  getLocalAuthURL: (path) => path,
  connectToServer() {},
};
