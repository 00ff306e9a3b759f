import { OBJECT_QUESTION } from "../../../config/constants";
import { INTERNET_ERROR } from "../../../config/messages";
import { CONTROLLER } from "../../../core/controller";
import { readRecord } from "../../../core/objectstore";
import { list } from "../../../core/shape";
import { platform } from "../../../native";
import { Question } from "../../../services/quiz/question";
import { BreakManager } from "../manager";
import { BreakView } from "./breakview";

/** Asks one question. The answer is neither kept nor sent. */
export abstract class BreakQuestionView extends BreakView {
  protected question!: Question;

  protected abstract ask(): void;

  /** Who has read the question already hands it on, which spares the student a second wait. */
  override render(nid: string, known?: Question): void {
    const question = known ?? readQuestion(nid);
    if (!question) {
      platform.logMessage(`The question ${nid} of a break could not be read`);
      return BreakManager.currentBreak?.fail(platform.getNetworkState() ? undefined : INTERNET_ERROR);
    }
    this.question = question;
    this.ask();
  }
}

function readQuestion(nid: string): Question | undefined {
  if (!platform.getNetworkState()) return readRecord(OBJECT_QUESTION, nid, list(Question))?.[0];
  const reply = CONTROLLER.getService("Quiz").getQuestionFromId(nid);
  return typeof reply === "object" ? reply.questiondata[0] : undefined;
}
