import type { Kind } from "../../../services/quiz/question";
import { BreakManager } from "../manager";
import { BreakQuestionView } from "./questionview";

const SCREENS = {
  multichoice: "McqBreak",
  truefalse: "TrueFalseBreak",
  pairs: "MatchBreak",
  sequence: "MatchBreak",
  /** That screen has no layout for a matrix, and lets the lecture go on. */
  matrix: "MatchBreak",
  short_answer: "ShortandLongQuestionBreak",
  long_answer: "ShortandLongQuestionBreak",
  unknown: "McqBreak",
} as const satisfies Record<Kind, string>;

/** Hands a question to the screen for its kind. */
export class QuestionBreakView extends BreakQuestionView {
  protected ask(): void {
    const { question } = this;
    BreakManager.currentBreak?.show(SCREENS[question.kind], question.nid, question);
  }
}
