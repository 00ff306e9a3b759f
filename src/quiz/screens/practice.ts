import { settings } from "../../config/settings";
import { CONTROLLER } from "../../core/controller";
import { corvane_dialog_show } from "../../core/dialogs";
import { isUsedUp } from "../attempt/admission";
import { checkPracticeEnd, checkPracticeNext } from "../attempt/refusals";
import {
  countPracticeAttempts,
  readQuestions,
  registerAttempt,
  unfinishedAttempts,
} from "../session/opening";
import { Sitting } from "../session/sitting";
import { quizService, readLanguage } from "../session/store";
import { openQuizViewing } from "../session/viewing";
import { openPalette } from "./parts/palette";
import { leavePractice } from "./parts/wayout";
import { QuizView } from "./quizview";

/** An exercise: no clock, no question skipped by Next, and the report right after the last one. */
export class PracticequizView extends QuizView {
  protected override readonly beginQuiz = (): void => {
    const { quiz } = this;
    const questions = readQuestions(quiz);
    const stored = quizService().getLatestAttempts(quiz.nid);
    if (settings.CHECK_QUIZ_ATTEMPTS) this.attempts = countPracticeAttempts(quiz.nid, stored);
    if (isUsedUp(quiz, this.attempts)) {
      const last = this.findLastResult();
      if (last) this.showReport(this.earlierReport(questions, stored, last));
      return;
    }
    this.sitting = new Sitting(quiz, questions);
    const isResumed = this.sitting.QuizResume(unfinishedAttempts(stored));
    this.setLanguage(isResumed ? readLanguage(this.sitting.attempt) : "");
    if (settings.QUIZ_MODE_ONLINE) registerAttempt(this.sitting, { withLog: true });
    this.startOrResumeQuiz(isResumed || settings.QUIZ_MODE_ONLINE);
    openQuizViewing();
    CONTROLLER.prepareView("Report");
  };

  protected override startQuiz(): void {
    this.renderQuestion(this.sitting.currentQuestionIndex);
  }

  protected override quizNext(): void {
    if (this.leaveQuestion({ note: "Clicked next button", check: checkPracticeNext })) this.goOn();
  }

  protected override quizBack(): void {
    const index = this.sitting.currentQuestionIndex;
    if (index > 0 && this.putAside("Clicked previous button")) this.renderQuestion(index - 1);
  }

  /** The answer is held but not saved: a resumed quiz opens behind the furthest saved question. */
  protected override putAside(note: string): boolean {
    if (!this.questionView) return false;
    this.sitting.log(note);
    this.sitting.hold(this.questionView.checkUserScore());
    return true;
  }

  protected override show_legend(): void {
    openPalette(this.sitting, {
      jump: (index) => this.leaveQuestion({ marked: true }) && this.renderQuestion(index),
      submit: () => this.quizEnd(),
    });
  }

  protected override quizEnd(): void {
    if (!this.questionView || !this.leaveQuestion({ marked: true })) return;
    const { saved, question } = this.sitting;
    const refusal =
      this.quiz.all_questions_mandatory &&
      checkPracticeEnd(saved, this.questionView.checkUserScore(), question);
    if (refusal) corvane_dialog_show(refusal);
    else this.reportRender();
  }

  protected override QuizOnBack(): void {
    leavePractice(this.life);
  }
}
