import type { ScreenTable } from "../tables";

const COUNTING = ["ContentUtils", "Course", "Settings", "User"] as const;

export const progressScreens = {
  Dashboard: { load: async () => (await import("./dashboard")).DashboardView, services: COUNTING },
  DashBoardChapter: {
    load: async () => (await import("./dashboard")).DashBoardChapterView,
    services: COUNTING,
  },
  DashBoardQuiz: {
    load: async () => (await import("./quizscores")).DashBoardQuizView,
    services: ["Course", "Quiz"],
  },
  ScoreCard: { load: async () => (await import("./scorecard")).ScoreCardView },
  Attendance: { load: async () => (await import("./scorecard")).AttendanceView },
} satisfies ScreenTable;
