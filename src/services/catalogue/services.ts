/*
 * Maps each catalogue service's name to a loader that imports its module when called and resolves
 * to the class itself, not to an instance.
 */
import type { ServiceTable } from "../../core/tables";

export const catalogueServices = {
  Books: { load: async () => (await import("./books")).MobileBooksService },
  Category: { load: async () => (await import("./category")).MobileCategoryService },
  Chapter: { load: async () => (await import("./chapter")).MobileChapterService },
  Course: { load: async () => (await import("./course")).MobileCourseService },
  Group: { load: async () => (await import("./group")).MobileGroupService },
} satisfies ServiceTable;
