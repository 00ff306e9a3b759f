import type { testsScreens } from "../../src/screens/tests/screens";
import { CHAPTER } from "./places";
import type { Samples } from "./sample";

export const tests = {
  TestCollection: {},
  TestSeries: {},
  TestSummary: {},
  DashBoardQuiz: { from: "DashBoardChapter", params: [CHAPTER] },
  Planner: {},
  QuestionPapers: { params: [""] },
} satisfies Samples<typeof testsScreens>;
