/*
 * Tables that map view and service names to dynamic imports, so a module is fetched only when its
 * load function runs.
 */
import type { ScreenTable, ServiceTable } from "../../generic/tables";

/** A device can receive content before anybody has signed in on it. */
export const transferScreens = {
  Sync: { load: async () => (await import("./sync")).SyncView, withoutSignin: true },
  Send: { load: async () => (await import("./send")).SendView },
  Receive: { load: async () => (await import("./receive")).ReceiveView, withoutSignin: true },
  FileTransfer: {
    // Each name under services must match a key of transferServices, here PeerSync.
    load: async () => (await import("./filetransfer")).FileTransferView,
    services: ["PeerSync"],
    withoutSignin: true,
  },
} satisfies ScreenTable;

export const transferServices = {
  PeerSync: { load: async () => (await import("./service")).PeerSyncService },
} satisfies ServiceTable;
