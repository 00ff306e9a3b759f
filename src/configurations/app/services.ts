import type { Entry } from "../../core/registry";

/** The data services by key. `services` names those that a service asks for in turn. */
export const SERVICECONFIG = {
  Books: { load: async () => (await import("../../services/catalogue/books")).MobileBooksService },
  Bootstrap: { load: async () => (await import("../../services/account/bootstrap")).BootstrapService },
  Category: { load: async () => (await import("../../services/catalogue/category")).MobileCategoryService },
  Chapter: { load: async () => (await import("../../services/catalogue/chapter")).MobileChapterService },
  ContentUtils: {
    load: async () => (await import("../../services/content/contentutils")).ContentUtilsService,
    services: ["Toc"],
  },
  Course: { load: async () => (await import("../../services/catalogue/course")).MobileCourseService },
  Group: { load: async () => (await import("../../services/catalogue/group")).MobileGroupService },
  Resource: {
    load: async () => (await import("../../services/content/resource")).MobileResourceService,
    services: ["ContentUtils", "Toc", "Settings"],
  },
  Settings: { load: async () => (await import("../../services/account/settings")).SettingsService },
  Sync: { load: async () => (await import("../../services/account/sync")).SyncService },
  Toc: { load: async () => (await import("../../services/content/toc")).TocService },
  User: { load: async () => (await import("../../services/account/user")).MobileUserService },
} satisfies Record<string, Entry<object>>;

export type ServiceKey = keyof typeof SERVICECONFIG;
export type Services = {
  [K in ServiceKey]: InstanceType<Awaited<ReturnType<(typeof SERVICECONFIG)[K]["load"]>>>;
};
