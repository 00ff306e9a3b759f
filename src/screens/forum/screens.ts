import type { ScreenTable } from "../../core/tables";
import { coming } from "../coming";

export const forumScreens = {
  AskAnExpert: { load: coming("Ask an expert") },
  ForumTopics: { load: coming<[question?: string]>("Ask an expert") },
} satisfies ScreenTable;
