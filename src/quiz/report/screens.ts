import type { ScreenTable } from "../../core/tables";

export const reportScreens = {
  Report: { load: async () => (await import("./report")).ReportView },
  Summary: { load: async () => (await import("./summary")).SummaryView },
  UserStatistics: { load: async () => (await import("./userstatistics")).UserStatisticsView },
} satisfies ScreenTable;
