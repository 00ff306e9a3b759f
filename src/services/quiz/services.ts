import type { ServiceTable } from "../../core/tables";

export const quizServices = {
  Calender: { load: async () => (await import("./calender")).CalenderService },
  Quiz: {
    load: async () => (await import("./service")).MobileQuizService,
    services: ["ContentUtils", "Settings"],
  },
} satisfies ServiceTable;
