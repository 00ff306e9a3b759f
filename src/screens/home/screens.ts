/*
 * Maps the names of the home area's screens to what is needed to open them. Each `load` imports
 * its module only when it is called, so a screen's code stays out of the start until the screen is
 * wanted. `satisfies` checks the entries against ScreenTable yet keeps their exact keys and types,
 * and one module may serve two screens, as the dashboard's does.
 */
import type { ScreenTable } from "../../core/tables";

export const homeScreens = {
  AllSubjects: {
    load: async () => (await import("./subjects/allsubjects")).AllSubjectsView,
    services: ["Category", "Group", "Settings", "User"],
  },
  /** Nothing leads here at present. */
  HomePage: {
    load: async () => (await import("./homepage/homepage")).HomePageView,
    services: ["Group", "Quiz", "Settings", "User"],
  },
  Dashboard: {
    load: async () => (await import("./dashboard/dashboard")).DashboardView,
    services: ["Settings"],
  },
  DashBoardChapter: {
    load: async () => (await import("./dashboard/dashboard")).DashBoardChapterView,
    services: ["Category"],
  },
  Notifications: {
    load: async () => (await import("./notifications/notifications")).NotificationsView,
    services: ["Category", "ContentUtils", "Course", "Resource", "Settings", "Toc", "User"],
  },
  Search: {
    load: async () => (await import("./search/search")).SearchView,
    services: ["ContentUtils", "Resource", "Toc", "User"],
  },
  ServerConnection: { load: async () => (await import("./server/serverconnection")).ServerConnectionView },
} satisfies ScreenTable;
