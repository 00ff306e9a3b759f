import type { testsScreens } from "../../src/screens/tests/screens";
import type { Samples } from "./sample";

export const tests = {
  TestCollection: {},
  TestSeries: {},
  TestSummary: {},
  Planner: {},
} satisfies Samples<typeof testsScreens>;
