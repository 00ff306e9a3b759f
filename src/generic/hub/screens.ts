import type { ScreenTable } from "../tables";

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
  Help: { load: async () => (await pages()).HelpView },
  MyBadges: { load: async () => (await pages()).MyBadgesView },
} satisfies ScreenTable;
