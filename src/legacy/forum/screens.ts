/*
 * Names the forum's screens and how to load them; a screen's module is imported only when its
 * `load` is called.
 */
import type { ScreenTable } from "../../generic/tables";

/**
 * One list for the three screens that name it; ForumNotifications asks for none.
 */
const services = ["AskanExpert", "Category", "ContentUtils", "Group", "Settings", "User"] as const;

export const forumScreens = {
  ForumTopics: { load: async () => (await import("./list/forumtopics")).ForumTopicsView, services },
  Comments: { load: async () => (await import("./comments")).CommentsView, services },
  PostQuestion: { load: async () => (await import("./post/postquestion")).PostQuestionView, services },
  /** Nothing leads here at present. */
  ForumNotifications: { load: async () => (await import("./notifications")).NotificationsView },
} satisfies ScreenTable;
