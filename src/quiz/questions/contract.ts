import type { Swipes } from "../../core/dom/swipe";
import type { Quiz } from "../../services/catalogue/quiz";
import type { QuestionResult } from "../../services/quiz/attempt";
import type { Question } from "../../services/quiz/question";

/** What a quiz screen or the review tells a question view. The view changes none of these records. */
export interface QuestionParams {
  /** The question in its base language. */
  question: Question;
  /** The stored answer, which the view puts back. */
  question_result?: QuestionResult;
  quizAttrs: Quiz;
  /** The place in the whole quiz, from 0. */
  index: number;
  total_questions: number;
  /** Its content is replaced; as a rule `quizArea()`. */
  replace_item: HTMLElement;
  /** "review" shows the stored answer beside the right one, with the solution, and takes no answer. */
  mode: "all" | "review";
  /** Milliseconds of the synced clock; only a test keeps time. */
  start_question?: number;
  activeQuizLanguage?: string;
  /** Offered where the question has several languages. The caller shows the question anew. */
  languages?: { localeInfo: readonly { tid: string; name: string }[]; choose(tid: string): void };
  /** Offers "Mark for Review". */
  revise?: { marked: boolean; change(marked: boolean): void };
  swipes?: Swipes;
  /** Shows or hides the footer's "Show Answer". */
  offerAnswer?(offered: boolean): void;
}

/** One display of one question. */
export interface QuestionTypeView {
  /** The frame, `#quizContainer_wrap`. A test writes its time into the `#countDown` in it. */
  readonly element: HTMLElement;
  /** Scores the answer on screen and stores nothing. `skip_flag` marks the question for review. */
  checkUserScore(skip_flag?: boolean): QuestionResult;
  /** "Clear Response". */
  clearOptionsSelected(): void;
  /** "Show Answer": the right answer becomes the student's. */
  showCorrectOptions(): void;
  /** A practice quiz's help after a wrong answer: a hint, the solution, and "Show Answer". */
  repeat_until_correct_error(): void;
}

/** A question as a report lists it. */
export interface Answered {
  question: Question;
  /** Missing for a question that was never left. */
  question_result?: QuestionResult;
  /** The place in the whole quiz, from 0. */
  index: number;
}
