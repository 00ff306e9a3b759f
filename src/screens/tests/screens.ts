import type { ScreenTable } from "../../core/tables";
import { coming } from "../coming";

export const testsScreens = {
  TestCollection: { load: coming<[id?: string]>("Tests") },
  TestSeries: { load: coming("Tests") },
  TestSummary: { load: coming("Test Summary") },
  DashBoardQuiz: { load: coming("Quizzes") },
  Planner: { load: coming("Planner") },
} satisfies ScreenTable;
