import type { ScreenTable } from "../../core/tables";
import type { ResourceParams } from "../../shell/links/resourceparams";
import type { VideoShareParams } from "../../shell/links/sharedlink";
import { coming } from "../coming";

export const resourceScreens = {
  Resource: {
    load: async () => (await import("./resource")).ResourceView,
    services: ["Chapter", "ContentUtils", "Course", "Resource"],
  },
  UnsubscribedResource: { load: coming<[params: ResourceParams]>("Lecture"), withoutSignin: true },
  StudyLive: { load: coming("Study Live") },
  VideoShare: { load: coming<[params: VideoShareParams]>("Shared lecture"), withoutSignin: true },
} satisfies ScreenTable;
