import type { ServiceTable } from "../tables";

/** The shared services, with what only generic screens ask of them. */
export const genericServices = {
  AskanExpert: {
    load: async () => (await import("../../legacy/forum/service")).OlderForumService,
    services: ["Settings", "User"],
  },
  Blogs: { load: async () => (await import("../../legacy/blogs/service")).BlogService },
  Bootstrap: { load: async () => (await import("./bootstrap")).GenericBootstrapService },
  Category: { load: async () => (await import("./category")).GenericCategoryService },
  Chapter: { load: async () => (await import("./chapter")).GenericChapterService },
  ContentUtils: {
    load: async () => (await import("./contentutils")).GenericContentUtilsService,
    services: ["Toc"],
  },
  Course: {
    load: async () => (await import("./course")).GenericCourseService,
    services: ["Chapter", "ContentUtils"],
  },
  Resource: {
    load: async () => (await import("./resource")).GenericResourceService,
    services: ["ContentUtils", "Settings"],
  },
  Task: { load: async () => (await import("../../legacy/tasks/service")).TaskService },
  User: { load: async () => (await import("./user")).GenericUserService },
} satisfies ServiceTable;
