import type { Quiz } from "../../services/catalogue/quiz";
import type { Attempt, QuestionResult } from "../../services/quiz/attempt";
import type { Question } from "../../services/quiz/question";

export type ReportQuestion = Question & { question_result?: QuestionResult };

/** A quiz with one attempt merged in: each question carries its `question_result`. */
export type Report = Quiz & {
  questions: ReportQuestion[];
  quiz_result?: Attempt;
  /** The earlier attempts, as the quiz screen counted them. */
  attempts?: number;
  gameMode?: boolean;
};

export type ReviewMode =
  | "all"
  | "correct"
  | "wrong"
  | "attempted"
  | "unanswered"
  | "eval_skip_correct"
  | "eval_skip_wrong"
  | "revise"
  | "answered";

/** What the result screens need of the test screen that shows them. */
export interface ReportHost {
  /** A review that opens writes "SummaryView" here, for its back key. */
  currentQuestionView?: { name?: string };
  /** Shows the result again. */
  QuizCertificateSubmit(): void;
}

/** What the result screens are opened with, and what `quizreport` holds. They find their quiz area themselves. */
export interface ReportParams {
  report: Report;
  attempts?: number;
  mode?: ReviewMode;
  THIS?: ReportHost;
  gameMode?: boolean;
  activeQuizLanguage?: string;
  /** Unix seconds; only while the results are held back. */
  show_results?: number;
}

export type ReviewFilter = { type: "subject"; id: string } | { type: "chapter"; questions: string[] };

export interface ReviewParams extends ReportParams {
  parentView?: "QuestionList";
  filter?: ReviewFilter | false;
}

export type SummaryAction = "none" | "answered" | "unanswered" | "revise";

/** The summary before a test is submitted. */
export interface SummaryParams {
  report: { total: number; answered: number; unanswer: number; revise: number; eval_skip: number };
  /** A tile that counts at least one question was tapped. */
  walk(action: SummaryAction): void;
  submit(): void;
}
