/*
 * Registers the screens for a shared lecture and its preview, both open without sign-in and
 * imported when their load function runs.
 */
import type { ScreenTable } from "../../core/tables";

export const shareScreens = {
  VideoShare: {
    load: async () => (await import("./videoshare")).VideoShareView,
    services: ["Group", "Resource", "Settings", "User"],
    withoutSignin: true,
  },
  UnsubscribedResource: {
    load: async () => (await import("./unsubscribed")).UnsubscribedResourceView,
    services: ["Chapter", "Course", "Resource"],
    withoutSignin: true,
  },
} satisfies ScreenTable;
