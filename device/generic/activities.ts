import type { activityScreens } from "../../src/generic/activities/screens";
import type { taskScreens } from "../../src/legacy/tasks/screens";
import type { Samples } from "./sample";

export const activities = {
  MyActivities: {},
  Assignment: {},
  ListTask: {},
} satisfies Samples<typeof activityScreens & typeof taskScreens>;
