/*
 * Ties the name of each test screen to a function that imports its view on demand and, where
 * listed, to the services it names. The modules are imported inside load, so a screen's code is
 * fetched only when it is called for.
 */
import type { ScreenTable } from "../../core/tables";

/**
 * The closing satisfies checks the entries against ScreenTable but keeps the exact screen names in
 * the type, which an annotation would widen.
 */
export const testsScreens = {
  TestSummary: {
    load: async () => (await import("./summary/summary")).TestSummaryView,
    services: ["Quiz", "Category"],
  },
  SubjectAnalysis: {
    load: async () => (await import("./summary/subject")).SubjectAnalysisView,
    services: ["Quiz"],
  },
  ChapterAnalysis: {
    load: async () => (await import("./summary/chapter")).ChapterAnalysisView,
    services: ["Quiz"],
  },

  Planner: {
    load: async () => (await import("./planner/planner")).PlannerView,
    services: ["Calender", "Settings"],
  },
  PlannerDialog: {
    load: async () => (await import("./planner/event")).PlannerDialogView,
    services: ["Calender", "Quiz", "Category", "User"],
  },
  /** Nothing leads here at present. */
  PlannerWebinar: { load: async () => (await import("./planner/webinar")).PlannerWebinarView },

  DashBoardQuiz: {
    load: async () => (await import("../../quiz/report/chapterscores")).DashBoardQuizView,
    services: ["Course", "Quiz"],
  },
} satisfies ScreenTable;
