import type { ScreenTable } from "../../core/tables";
import { coming } from "../coming";

export const testsScreens = {
  TestCollection: { load: coming<[id?: string]>("Tests") },
  TestSeries: { load: coming("Tests") },
  TestSummary: { load: coming("Test Summary") },
  DashBoardQuiz: { load: coming<[courseid: string]>("Performance Dashboard") },
  Planner: { load: coming("Planner") },
  QuestionPapers: { load: coming<[quizid: string]>("Question Papers") },
} satisfies ScreenTable;
