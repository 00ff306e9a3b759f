import type { ScreenTable } from "../../core/tables";

const services = ["Quiz"] as const;

/** The screens that live in the dialog of a lecture's break. Every configuration has them. */
export const breakScreens = {
  QuestionBreak: { load: async () => (await import("./questions/question")).QuestionBreakView, services },
  McqBreak: { load: async () => (await import("./questions/choice")).McqBreakView, services },
  TrueFalseBreak: { load: async () => (await import("./questions/choice")).TrueFalseBreakView, services },
  MatchBreak: { load: async () => (await import("./questions/match")).MatchBreakView, services },
  ShortandLongQuestionBreak: {
    load: async () => (await import("./questions/written")).ShortandLongQuestionBreakView,
    services,
  },
  /** Nothing leads here at present. */
  BreakThankyou: { load: async () => (await import("./questions/thankyou")).BreakThankyouView },
} satisfies ScreenTable;
