import type { ScreenTable } from "../../core/tables";

export const startScreens = {
  Bootstrap: {
    load: async () => (await import("./bootstrap")).BootstrapView,
    services: ["Bootstrap", "Settings", "Sync"],
  },
  BootstrapFailed: {
    load: async () => (await import("./bootstrapfailed")).BootstrapFailedView,
  },
  Error: { load: async () => (await import("./error")).ErrorView },
} satisfies ScreenTable;
