/*
 * Samples for the forum and blog screens, taken from the first question and the first blog of the
 * sample content.
 */
import type { blogScreens } from "../../src/legacy/blogs/screens";
import type { forumScreens } from "../../src/legacy/forum/screens";
import { sampleBlogs } from "../content/blogs";
import { sampleQuestions } from "../content/forum";
import type { Samples } from "./sample";

/**
 * In whole seconds, as Date.now() counts milliseconds.
 */
const now = Math.floor(Date.now() / 1000);
const [forumquestionswithcomments] = sampleQuestions(now);
const [blogswithcomments] = sampleBlogs(now);
// Stops at loading, rather than passing undefined to a screen, and lets the compiler treat both as
// present below.
if (!forumquestionswithcomments || !blogswithcomments) throw new Error("the samples are empty");

export const forum = {
  ForumTopics: {},
  Comments: { params: [{ forumquestionswithcomments, mode: "All Questions", pagenum: 0 }] },
  PostQuestion: {},
  ForumNotifications: {},
} satisfies Samples<typeof forumScreens>;

export const blogs = {
  MyBlogs: {},
  AllBlogs: {},
  BlogComments: { params: [{ blogswithcomments }] },
} satisfies Samples<typeof blogScreens>;
