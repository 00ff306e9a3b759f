/*
 * Samples for the forum screens, built around one sample question. Comments and the screens after
 * it are reached through the topics list, so that list opens first.
 */
import type { forumScreens } from "../../src/screens/forum/screens";
import { EXPERT_REPLY, sampleQuestions } from "../content/forum";
import type { Samples } from "./sample";

const mode = "All Questions";
/**
 * Taken once at load, with times relative to that moment in Unix seconds.
 */
const [first] = sampleQuestions(Math.floor(Date.now() / 1000));
const question = { ...first, grouptitle: "Class XII", subjecttitle: "PHYSICS" };

export const forum = {
  AskAnExpert: {},
  ForumTopics: { settings: { FORUM_MODE: "" } },
  Comments: { from: "ForumTopics", params: [{ mode, forumquestionswithcomments: question }] },
  ExpertAnswer: {
    from: "ForumTopics",
    params: [{ mode, view: "ForumTopics", expertanswers: [{ ...EXPERT_REPLY, cid: "1", date: "" }] }],
  },
  PostQuestion: { from: "ForumTopics" },
  PostReply: { from: "Comments", params: [question.nid] },
} satisfies Samples<typeof forumScreens>;
