/*
 * Samples for the hub and progress screens. The dashboard's three levels lead from one to the
 * next, first by a subject and then by a chapter. Where shows is given, it is a text to be found
 * on the screen, and settings holds what a screen needs switched on.
 */
import type { hubScreens } from "../../src/generic/hub/screens";
import type { progressScreens } from "../../src/generic/progress/screens";
import { BADGES } from "../portal/areas/activities";
import { CHAPTER, SUBJECT } from "../screens/places";
import type { Samples } from "./sample";

export const hub = {
  HomePage: { settings: { FIRST_SCREEN: "HomePage", HOME_PAGE_ENABLED: true } },
  Notifications: {},
  MyProfile: {},
  UserCertificate: {},
  UserFaq: {},
  Glossary: {},
  Downloads: {},
  Help: {},
  StudyLive: {},
  MyBadges: { params: [BADGES] },
  Dashboard: {},
  DashBoardChapter: { from: "Dashboard", params: [SUBJECT] },
  DashBoardQuiz: { from: "DashBoardChapter", params: [CHAPTER] },
  ScoreCard: {
    params: [[{ score: "340", max_score: "500" }]],
    settings: { ATTENDANCE_ENABLE: true },
    shows: "Present",
  },
  Attendance: { shows: "Present" },
} satisfies Samples<typeof hubScreens & typeof progressScreens>;
