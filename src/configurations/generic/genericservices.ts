/*
 * Maps each service key to a loader that imports its module on demand, so that a service's code is
 * fetched when something asks for it. These entries are spread after the app's shared services, so
 * an entry with the same key takes the place of the shared one.
 */
import type { ServiceTable } from "../../generic/tables";

/** The shared services, with what only generic screens ask of them. */
export const genericServices = {
  AskanExpert: {
    load: async () => (await import("../../legacy/forum/service")).OlderForumService,
    services: ["Settings", "User"],
  },
  Blogs: { load: async () => (await import("../../legacy/blogs/service")).BlogService },
  Bootstrap: { load: async () => (await import("../../generic/services/bootstrap")).GenericBootstrapService },
  Category: { load: async () => (await import("../../generic/services/category")).GenericCategoryService },
  Chapter: { load: async () => (await import("../../generic/services/chapter")).GenericChapterService },
  ContentUtils: {
    // An entry's services are keys too, and the controller loads them along with it. Toc has no
    // entry here, so it must come from the tables this one is merged with.
    load: async () => (await import("../../generic/services/contentutils")).GenericContentUtilsService,
    services: ["Toc"],
  },
  Course: {
    load: async () => (await import("../../generic/services/course")).GenericCourseService,
    services: ["Chapter", "ContentUtils"],
  },
  Resource: {
    load: async () => (await import("../../generic/services/resource")).GenericResourceService,
    services: ["ContentUtils", "Settings"],
  },
  Task: { load: async () => (await import("../../generic/services/tasks")).TaskService },
  User: { load: async () => (await import("../../generic/services/user")).GenericUserService },
} satisfies ServiceTable;
