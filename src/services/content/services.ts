/*
 * Ties the name of each content service to a loader that imports its module on demand, and names
 * services beside two.
 */
import type { ServiceTable } from "../../core/tables";

export const contentServices = {
  ContentUtils: {
    load: async () => (await import("./contentutils")).ContentUtilsService,
    services: ["Toc"],
  },
  Resource: {
    load: async () => (await import("./resource")).MobileResourceService,
    services: ["ContentUtils", "Toc", "Settings"],
  },
  Toc: { load: async () => (await import("./toc")).TocService },
} satisfies ServiceTable;
