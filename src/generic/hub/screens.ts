/*
 * Maps screen keys to loaders that import a view's module only when it is called for, and names
 * the services that the home page needs. The satisfies check keeps the exact keys in the table's
 * type.
 */
import type { ScreenTable } from "../tables";

/**
 * Seven screens share this module. Importing it again gives the same instance, so it is evaluated
 * once.
 */
const pages = () => import("./portalpages");

export const hubScreens = {
  HomePage: {
    load: async () => (await import("./homepage")).HomePageView,
    services: ["ContentUtils", "User"],
  },
  Notifications: { load: async () => (await import("./notifications")).NotificationsView },
  MyProfile: { load: async () => (await pages()).MyProfileView },
  UserCertificate: { load: async () => (await pages()).UserCertificateView },
  UserFaq: { load: async () => (await pages()).UserFaqView },
  Glossary: { load: async () => (await pages()).GlossaryView },
  Downloads: { load: async () => (await pages()).DownloadsView },
  Help: { load: async () => (await pages()).HelpView },
  MyBadges: { load: async () => (await pages()).MyBadgesView },
  StudyLive: { load: async () => (await import("../../shell/studylive/studylive")).StudyLiveView },
} satisfies ScreenTable;
