import type { ServiceTable } from "../../core/tables";

export const accountServices = {
  Bootstrap: { load: async () => (await import("./bootstrap")).BootstrapService },
  Settings: { load: async () => (await import("./settings")).SettingsService },
  Sync: { load: async () => (await import("./sync")).SyncService },
  User: { load: async () => (await import("./user")).MobileUserService },
} satisfies ServiceTable;
