import type { ServiceTable } from "../../generic/tables";

const online = () => import("./online");

/** They ask the portal where the catalogue's services ask the store. Nothing calls these at present. */
export const onlineServices = {
  OnlineCategory: { load: async () => (await online()).OnlineCategoryService },
  OnlineChapter: { load: async () => (await online()).OnlineChapterService },
  OnlineCourse: { load: async () => (await online()).MobileCourseService },
  OnlineGroup: { load: async () => (await online()).OnlineGroupService },
  OnlineResource: { load: async () => (await online()).OnlineResourceService },
} satisfies ServiceTable;
