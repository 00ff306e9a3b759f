import type { forumScreens } from "../../src/screens/forum/screens";
import type { Samples } from "./sample";

export const forum = {
  AskAnExpert: {},
  ForumTopics: {},
} satisfies Samples<typeof forumScreens>;
