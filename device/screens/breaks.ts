import type { breakScreens } from "../../src/player/breaks/screens";
import type { Samples } from "./sample";

/** They draw only into the dialog of a break, which the lecture "Gauss's Law: Solved Examples" opens. */
const asking = (nid: string) => ({ params: [nid] as [string], shows: false as const });

export const breaks = {
  QuestionBreak: asking("9101"),
  McqBreak: asking("9102"),
  TrueFalseBreak: asking("9103"),
  MatchBreak: asking("9104"),
  ShortandLongQuestionBreak: asking("9108"),
  BreakThankyou: { shows: false },
} satisfies Samples<typeof breakScreens>;
