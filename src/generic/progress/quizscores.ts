import { QUIZZES_TITLE } from "../../config/quiz";
import { DashBoardQuizView as ChapterScoresView } from "../../quiz/report/chapterscores";
import { OBJECT_COURSE_TITLE, OBJECT_QUIZ } from "../config/constants";
import { CONTROLLER } from "../controller";

export class DashBoardQuizView extends ChapterScoresView {
  protected override readonly noTests = `No certificate ${OBJECT_QUIZ} under this ${OBJECT_COURSE_TITLE}`;

  override getTitle(): string {
    return `${QUIZZES_TITLE} Summary`;
  }

  protected override countAttempts(quizid: string): number | undefined {
    const reply = CONTROLLER.getService("Quiz").getQuizAttempts(quizid);
    return typeof reply === "object" ? reply.attempts.total_attempts : undefined;
  }
}
