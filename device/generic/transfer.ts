/*
 * Samples for exchanging content with another device, each with the text that tells it has got
 * there where one is given.
 */
import type { transferScreens } from "../../src/legacy/transfer/screens";
import { PEER } from "../native/peers";
import type { Samples } from "./sample";

export const transfer = {
  Sync: {},
  Send: {},
  Receive: { shows: "asha" },
  FileTransfer: {
    params: [PEER],
    // The transfer needs a connected peer before its screen opens.
    prepare: ({ platform }) => platform.connectToPeerServer(PEER),
    shows: "Synchronization Complete",
  },
} satisfies Samples<typeof transferScreens>;
