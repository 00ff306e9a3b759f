import type { learnerScreens } from "../../src/generic/learner/screens";
import type { Samples } from "./sample";

export const learner = {
  Webinar: {},
  Assignment: { from: "Course" },
  ForumTopics: { from: "Course" },
  ListTask: { from: "Course" },
  MyBlogs: {},
  Sync: {},
  ForumTopics: {},
  TestCollection: {},
} satisfies Samples<typeof learnerScreens>;
