/*
 * Samples for the home screens. The chapter dashboard is reached through the dashboard, and the
 * home page gets its preference before the app starts.
 */
import type { homeScreens } from "../../src/screens/home/screens";
import { SUBJECT } from "./places";
import type { Samples } from "./sample";

export const home = {
  AllSubjects: {},
  HomePage: { prepare: ({ platform }) => platform.setPreference("coachmarkviewed", "true") },
  Dashboard: {},
  DashBoardChapter: { from: "Dashboard", params: [SUBJECT] },
  Notifications: {},
  Search: { params: ["field"], shows: "Electric Field Lines" },
  ServerConnection: {},
} satisfies Samples<typeof homeScreens>;
