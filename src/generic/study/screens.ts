import { coming } from "../coming";
import type { ScreenTable } from "../tables";

export const studyScreens = {
  Category: { load: coming<[catid: string]>("Chapters") },
  SubscribedCategories: { load: coming<[catid?: string]>("Chapters") },
  Course: { load: coming<[courseid: string]>("Chapter") },
  ListAllQuizzes: { load: coming("Quizzes") },
} satisfies ScreenTable;
