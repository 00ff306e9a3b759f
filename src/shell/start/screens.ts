/*
 * Lists the screens that a start may lead to. Each module is imported when its load function is
 * called, so a start doesn't pay for screens it doesn't open.
 */
import type { ScreenTable } from "../../core/tables";

export const startScreens = {
  Bootstrap: {
    load: async () => (await import("./bootstrap")).BootstrapView,
    services: ["Bootstrap", "Settings", "Sync"],
    withoutSignin: true,
  },
  BootstrapFailed: {
    load: async () => (await import("./bootstrapfailed")).BootstrapFailedView,
    withoutSignin: true,
  },
  Error: { load: async () => (await import("./error")).ErrorView, withoutSignin: true },
} satisfies ScreenTable;
