/*
 * Ties the name of each forum screen to a function that imports its view when called and, where
 * needed, to the services listed for it.
 */
import type { ScreenTable } from "../../core/tables";

/**
 * `satisfies` checks the entries against the table's type and still keeps the exact screen names
 * for the compiler.
 */
export const forumScreens = {
  AskAnExpert: { load: async () => (await import("./external/frame")).AskAnExpertView },
  ForumTopics: {
    load: async () => (await import("./list/forumtopics")).ForumTopicsView,
    services: ["AskanExpert", "Category", "Settings"],
  },
  Comments: { load: async () => (await import("./thread/comments")).CommentsView, services: ["Settings"] },
  ExpertAnswer: { load: async () => (await import("./thread/expertanswer")).ExpertAnswerView },
  PostQuestion: {
    load: async () => (await import("./post/postquestion")).PostQuestionView,
    services: ["AskanExpert", "Category", "ContentUtils", "Group", "Settings", "User"],
  },
  PostReply: {
    load: async () => (await import("./post/postreply")).PostReplyView,
    services: ["AskanExpert", "ContentUtils"],
  },
} satisfies ScreenTable;
