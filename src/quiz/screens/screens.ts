import type { ScreenTable } from "../../core/tables";

/** The screens that run a quiz. Every configuration has them. */
export const quizScreens = {
  Practicequiz: {
    load: async () => (await import("./practice")).PracticequizView,
    services: ["Quiz", "Course"],
  },
  Certificatequiz: {
    load: async () => (await import("./certificate")).CertificatequizView,
    services: ["Quiz", "Course"],
  },
  Quizgame: { load: async () => (await import("./game")).QuizgameView, services: ["Quiz", "Course"] },
} satisfies ScreenTable;
