import type { learnerScreens } from "../../src/generic/learner/screens";
import type { Samples } from "./sample";

export const learner = {
  HomePage: {},
  Dashboard: {},
  Notifications: {},
  Webinar: {},
  MyBlogs: {},
  Sync: {},
} satisfies Samples<typeof learnerScreens>;
