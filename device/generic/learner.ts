import type { learnerScreens } from "../../src/generic/learner/screens";
import type { Samples } from "./sample";

export const learner = {
  Webinar: {},
  Sync: {},
  TestCollection: {},
} satisfies Samples<typeof learnerScreens>;
