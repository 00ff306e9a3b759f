import { GATES } from "../access/needs";
import type { ScreenTable } from "../tables";

export const studyScreens = {
  Category: {
    load: async () => (await import("./subject/category")).CategoryView,
    services: [...GATES, "Category"],
  },
  SubscribedCategories: {
    load: async () => (await import("./subject/subscribed")).SubscribedCategoriesView,
    services: ["Course", "Group", "Settings", "User"],
  },
  Course: {
    load: async () => (await import("./chapter/course")).CourseView,
    services: GATES,
  },
  ListAllQuizzes: {
    load: async () => (await import("./allquizzes")).ListAllQuizzesView,
    services: ["Course", "Quiz", "Resource", "User"],
  },
} satisfies ScreenTable;
