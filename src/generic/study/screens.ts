import type { ScreenTable } from "../tables";

export const studyScreens = {
  Category: {
    load: async () => (await import("./category")).CategoryView,
    services: ["Category", "Course", "Quiz", "Resource", "User"],
  },
  SubscribedCategories: {
    load: async () => (await import("./subscribed")).SubscribedCategoriesView,
    services: ["Course", "Group", "Settings"],
  },
  Course: {
    load: async () => (await import("./course")).CourseView,
    services: ["Course", "Quiz", "Resource", "User"],
  },
  ListAllQuizzes: {
    load: async () => (await import("./allquizzes")).ListAllQuizzesView,
    services: ["Course", "Quiz", "Resource", "User"],
  },
} satisfies ScreenTable;
