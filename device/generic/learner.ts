/*
 * The sample for the learner area, whose one screen needs no special circumstances.
 */
import type { learnerScreens } from "../../src/generic/learner/screens";
import type { Samples } from "./sample";

export const learner = {
  Webinar: {},
} satisfies Samples<typeof learnerScreens>;
