import type { Entry } from "../core/registry";

/** The data services by key. `services` names those that a service asks for in turn. */
export const SERVICECONFIG = {
  Books: { load: async () => (await import("../services/books")).MobileBooksService },
  Bootstrap: { load: async () => (await import("../services/bootstrap")).BootstrapService },
  Category: { load: async () => (await import("../services/category")).MobileCategoryService },
  Chapter: { load: async () => (await import("../services/chapter")).MobileChapterService },
  ContentUtils: {
    load: async () => (await import("../services/contentutils")).ContentUtilsService,
    services: ["Toc"],
  },
  Course: { load: async () => (await import("../services/course")).MobileCourseService },
  Group: { load: async () => (await import("../services/group")).MobileGroupService },
  Resource: {
    load: async () => (await import("../services/resource")).MobileResourceService,
    services: ["ContentUtils", "Toc", "Settings"],
  },
  Settings: { load: async () => (await import("../services/settings")).SettingsService },
  Sync: { load: async () => (await import("../services/sync")).SyncService },
  Toc: { load: async () => (await import("../services/toc")).TocService },
  User: { load: async () => (await import("../services/user")).MobileUserService },
} satisfies Record<string, Entry<object>>;

export type ServiceKey = keyof typeof SERVICECONFIG;
export type Services = {
  [K in ServiceKey]: InstanceType<Awaited<ReturnType<(typeof SERVICECONFIG)[K]["load"]>>>;
};
