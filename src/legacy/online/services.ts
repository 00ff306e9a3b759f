import type { ServiceTable } from "../../generic/tables";

const online = () => import("./online");

/** Serve a build without a store of its own. They can't stand in for the catalogue's, so their keys differ. */
export const onlineServices = {
  OnlineCategory: { load: async () => (await online()).OnlineCategoryService },
  OnlineChapter: { load: async () => (await online()).OnlineChapterService },
  OnlineCourse: { load: async () => (await online()).MobileCourseService },
  OnlineGroup: { load: async () => (await online()).OnlineGroupService },
  OnlineResource: { load: async () => (await online()).OnlineResourceService },
} satisfies ServiceTable;
