import type { testsScreens } from "../../src/screens/tests/screens";
import type { Samples } from "./sample";

export const tests = {
  TestCollection: {},
  TestSeries: {},
  TestSummary: {},
  DashBoardQuiz: {},
  Planner: {},
} satisfies Samples<typeof testsScreens>;
