/*
 * Tells the screen table how to load two screens, importing a view's module when its loader runs.
 */
import type { ScreenTable } from "../../core/tables";

export const resourceScreens = {
  Resource: {
    load: async () => (await import("./resource")).ResourceView,
    services: ["Chapter", "ContentUtils", "Course", "Resource"],
  },
  StudyLive: { load: async () => (await import("../../shell/studylive/studylive")).StudyLiveView },
} satisfies ScreenTable;
