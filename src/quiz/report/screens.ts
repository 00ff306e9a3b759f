/*
 * Registers the screens of the report under the names by which they are opened. Each entry imports
 * its view's module only when `load` is called, and some name the services that go with the
 * screen. `satisfies` checks the table's shape while its exact keys stay known to the compiler.
 */
import type { ScreenTable } from "../../core/tables";

export const reportScreens = {
  Report: { load: async () => (await import("./report")).ReportView, services: ["Quiz", "Course"] },
  Summary: {
    // The path has to go into the folder: the class of the same name in `./summary` has empty
    // methods.
    load: async () => (await import("./summary/summary")).SummaryView,
    services: ["Quiz", "Course"],
  },
  UserStatistics: { load: async () => (await import("./userstatistics")).UserStatisticsView },

  /** The menu of the analyses below. The app has a test summary of its own, and opens none of them. */
  TestSummaryHub: { load: async () => (await import("./analysis/hub")).TestSummaryView, services: ["Quiz"] },
  QuestionList: {
    load: async () => (await import("./analysis/questionlist")).QuestionListView,
    services: ["Quiz"],
  },
  Accuracy: { load: async () => (await import("./analysis/breakdown")).AccuracyView },
  TimeManagement: { load: async () => (await import("./analysis/breakdown")).TimeManagementView },
  ComparisonChart: { load: async () => (await import("./analysis/tables")).ComparisonChartView },
  TopicWiseReport: { load: async () => (await import("./analysis/tables")).TopicWiseReportView },
  LevelWiseReport: { load: async () => (await import("./analysis/tables")).LevelWiseReportView },
} satisfies ScreenTable;
