/*
 * Runs a timed game as a loop of countdowns: to the start, through a question, through the pause,
 * then on to the next question. `beginQuiz` prepares the sitting and the lives, and `quizGame`
 * waits for the start. A question ends by its time running out or by the next button, and both
 * lead to `quizCoolDown`, which either goes on to the pause or saves the result. Start times come
 * from the synced server clock, so a pause lasts until the next question is due.
 */
import { GAME_ALREADY_STARTED_MSG, QUIT_GAME_MSG } from "../../config/messages";
import { getSyncedServerTime } from "../../core/clock";
import { corvane_confirm_dialog_show } from "../../core/dialogs";
import { quizDataState } from "../../services/quiz/state";
import { afterAnswer, computeQuestionStartTime, type Player, secondsFor } from "../attempt/game";
import { checkGameNext } from "../attempt/refusals";
import { quizArea } from "../place/area";
import { readQuestions } from "../session/opening";
import { Sitting } from "../session/sitting";
import { quizService } from "../session/store";
import { type Break, cooldown, lives, waiting } from "./game.templates";
import type { QuizParams } from "./params";
import { showOnClock } from "./parts/clock";
import { closeInstructions } from "./parts/instructions";
import { callCourseView } from "./parts/wayout";
import { ScoredView } from "./scoredview";

/** Seconds before the next question from which the players are told to get ready. */
const GET_READY = 10;

/** A test that many play at once: all see a question at the same moment, and a wrong answer costs a life. */
export class QuizgameView extends ScoredView {
  /**
   * Holds 0 lives until `beginQuiz` sets them from `quiz.takes`; later replaced by what
   * `afterAnswer` returns.
   */
  #player: Player = { life_in_game: 0 };
  #hasBegun = false;
  /**
   * Kept after a countdown has stopped, so it may be called again on one that is already over.
   */
  #stopCountdown: (() => void) | undefined;

  override render(params: QuizParams): void {
    // `gamemode` comes after the spread so that it wins over the caller's value.
    super.render({ ...params, gamemode: true });
  }

  protected override readonly beginQuiz = (): void => {
    // The sitting must exist before `quizGame`, which reads its questions to work out the start.
    this.sitting = new Sitting(this.quiz, readQuestions(this.quiz));
    this.#player = { life_in_game: this.quiz.takes };
    this.frame.offerInfo(this.quiz.quiz_instruction !== "");
    this.quizGame();
  };

  protected quizGame(): void {
    const seconds = this.#secondsUntil(0);
    // Rounding gives some grace: 0.4 seconds late rounds to zero and still gets in, 0.6 seconds
    // late gives -1 and is turned away.
    if (seconds < 0) return this.renderTemplate(waiting(GAME_ALREADY_STARTED_MSG), quizArea());
    const show = (left: number) => this.renderTemplate(waiting("Game starts in", left), quizArea());
    this.#countDown(seconds, show, () => {
      this.sitting = new Sitting(this.quiz, this.sitting.questions);
      this.#hasBegun = true;
      this.renderQuestion(0);
    });
  }

  protected override renderQuestion(index: number): void {
    closeInstructions();
    // Drawn anew in another language, a question would have its time anew.
    super.renderQuestion(index, { languages: undefined }, { previous: "hidden", palette: false });
    if (this.questionView) this.renderTemplate(lives(this.#player), this.questionView.element, false);
    // When time runs out, the answer is kept as it stands, without the check that `quizNext`
    // makes.
    this.#countDown(secondsFor(this.sitting.question), showOnClock, () => {
      this.keepAnswer();
      this.quizCoolDown();
    });
  }

  protected override quizNext(): void {
    if (this.leaveQuestion({ note: "Clicked next button", check: checkGameNext })) this.quizCoolDown();
  }

  /**
   * Ends the game when there is no result, when this was the last question, or when `afterAnswer`
   * returns nothing to go on with. Otherwise the new player is stored first, because the pause and
   * the next question both show its lives.
   */
  protected quizCoolDown(): void {
    const { result, currentQuestionIndex: index, lastIndex } = this.sitting;
    const player = result && index < lastIndex && afterAnswer(this.#player, result);
    if (!player) return this.saveQuizResult();
    this.#player = player;
    this.closeQuestion();
    this.renderQuestionAfterCoolDown(index + 1);
  }

  protected renderQuestionAfterCoolDown(next: number): void {
    const seconds = this.#secondsUntil(next);
    // A player who is already due, or late, skips the pause.
    if (seconds <= 0) return this.renderQuestion(next);
    // Filled in when the service replies. `show` reads it at each tick, so the counts appear with
    // the next redraw, and stay away if the reply is no object or counts no attempts.
    let players: Break["players"];
    quizService().getActiveAttemptDetails(this.quiz.nid, (details) => {
      if (typeof details === "object" && details.total_attempts > 0) players = details;
    });
    const show = (left: number) =>
      this.renderTemplate(
        cooldown({ ...this.#player, left, isNear: left <= GET_READY, players }),
        quizArea(),
      );
    this.#countDown(seconds, show, () => this.renderQuestion(next));
  }

  protected override saveQuizResult(): void {
    // Without this, a countdown still running would end later and draw a question or save again.
    this.#stopCountdown?.();
    super.saveQuizResult();
  }

  /**
   * Going back depends on the stage: from a result it leaves the result, during play it asks first
   * and then saves, and before the first question it returns to the course at once.
   */
  protected override QuizOnBack(): void {
    if (this.result) this.backFromResult();
    else if (this.#hasBegun) corvane_confirm_dialog_show(QUIT_GAME_MSG, () => this.saveQuizResult());
    else callCourseView(this.life);
  }

  protected override quizEnd(): void {
    this.QuizOnBack();
  }

  // The clock alone starts a game and moves through it.
  protected override startQuiz(): void {}
  protected override quizBack(): void {}
  protected override show_legend(): void {}

  #secondsUntil(question: number): number {
    const start = computeQuestionStartTime(
      this.sitting.questions,
      question,
      1000 * quizDataState.GAME_START_TIME,
    );
    // The start is in milliseconds, so 12,400 left gives 12 seconds.
    return Math.round((start - getSyncedServerTime()) / 1000);
  }

  /** There is one countdown at a time: to the start, of a question, or to the next one. */
  #countDown(seconds: number, show: (left: number) => void, done: () => void): void {
    // From 3, it shows 3 at once, then 2 and 1, and calls `done` at the third tick. From 0 or 1,
    // `done` comes at the first tick.
    let left = seconds;
    this.#stopCountdown?.();
    this.#stopCountdown = this.every(1000, () => {
      if (--left > 0) return show(left);
      // Stops before `done`, which may start the next countdown; the other way round, that new one
      // would be stopped.
      this.#stopCountdown?.();
      done();
    });
    show(left);
  }
}
