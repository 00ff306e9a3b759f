/*
 * Samples for the activity and task screens together, as the joined type demands. Assignment and
 * ListTask find their subject and chapter in variables instead of parameters.
 */
import type { activityScreens } from "../../src/generic/activities/screens";
import type { taskScreens } from "../../src/legacy/tasks/screens";
import { CHAPTER, SUBJECT } from "../screens/places";
import type { Samples } from "./sample";

const variables = { activecatid: SUBJECT, activecourseid: CHAPTER };

export const activities = {
  MyActivities: {},
  Assignment: { variables },
  ListTask: { variables, settings: { TASK_ENABLED: true } },
  CreateTask: {},
} satisfies Samples<typeof activityScreens & typeof taskScreens>;
