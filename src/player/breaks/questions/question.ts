import { BreakManager } from "../manager";
import { BreakQuestionView } from "./questionview";

function screenFor(type: string) {
  if (type === "long_answer" || type === "short_answer") return "ShortandLongQuestionBreak";
  if (type === "matching") return "MatchBreak";
  return type === "truefalse" ? "TrueFalseBreak" : "McqBreak";
}

/** Hands a question to the screen for its type. */
export class QuestionBreakView extends BreakQuestionView {
  protected ask(): void {
    const { question } = this;
    BreakManager.currentBreak?.show(screenFor(question.type), question.nid, question);
  }
}
