import { IS_SKIPPED, NOT_EVALUATED } from "../../../config/quiz";
import { sum } from "../../../core/lists";
import type { Section } from "../../../services/catalogue/quiz";
import { isQuestionAnswered, isUnjudged } from "../../attempt/answer";
import { getTotalScore } from "../../attempt/record";
import type { Report, ReportQuestion } from "../params";

export type Outcome = "correct" | "wrong" | "skip";

export interface ReportCounts extends Record<Outcome, number> {
  total: number;
  /** Marks scored, and marks to be had. */
  user_correct: number;
  total_score: number;
  /** The stored score as it is shown, where there is one. */
  perc: string | undefined;
  /** The width of the score bar, which keeps room for its label. */
  perc_width: number;
}

/** A partly right answer is a wrong one. */
export function outcomeOf({ question_result: result }: ReportQuestion): Outcome {
  if (!result) return "skip";
  if (result.is_correct === 1) return "correct";
  return result.is_skipped > IS_SKIPPED.answered && !isQuestionAnswered(result) ? "skip" : "wrong";
}

/** Whether a person has yet to mark one of the answers. */
export const isPending = ({ questions }: Report) =>
  questions.some(
    (question) =>
      isQuestionAnswered(question.question_result) && isUnjudged(question, question.question_result),
  );

export function countOutcomes(questions: readonly ReportQuestion[]): Record<Outcome, number> {
  const counts = { correct: 0, wrong: 0, skip: 0 };
  for (const question of questions) counts[outcomeOf(question)]++;
  return counts;
}

/** The report with the answers marked that don't count. Of a limited section the best answers count. */
export function handleEvalSkipQuestions(report: Report): Report {
  const answered = report.questions.filter(({ question_result }) => isQuestionAnswered(question_result));
  const best = (a: ReportQuestion, b: ReportQuestion) =>
    pointsOf(b) - pointsOf(a) || Number(a.nid) - Number(b.nid);
  const left = leftOut(report.sections, answered.sort(best));
  const questions = report.questions.map((question) =>
    question.question_result && left.has(question)
      ? { ...question, question_result: { ...question.question_result, is_skipped: NOT_EVALUATED } }
      : question,
  );
  return { ...report, questions };
}

/** What the total is made of. Of a limited section the dearest count, so that nobody scores more than there is. */
function dearestQuestions({ questions, sections }: Report): ReportQuestion[] {
  const dearest = [...questions].sort((a, b) => b.max_score - a.max_score);
  const left = leftOut(sections, dearest);
  return dearest.filter((question) => !left.has(question));
}

function getTotalMarks(report: Report): number {
  const total = sum(dearestQuestions(report).map(({ max_score }) => max_score));
  // Decimal fractions don't add up exactly.
  return Number(total.toFixed(6));
}

/** Per cent. The stored score is of all questions, also where some don't count. */
function scoreOf(report: Report, counted: readonly ReportQuestion[]): number | undefined {
  const score = report.quiz_result?.score;
  if (score === undefined || score === "") return undefined;
  const dearest = dearestQuestions(report);
  if (dearest.length === report.questions.length) return score;
  return getTotalScore(
    dearest,
    counted.map(({ question_result }) => question_result),
  );
}

export function rendercalculatePercentage(report: Report): ReportCounts {
  const { questions } = handleEvalSkipQuestions(report);
  const counted = questions.filter(
    (question) => outcomeOf(question) !== "skip" && question.question_result?.is_skipped !== NOT_EVALUATED,
  );
  const score = scoreOf(report, counted);
  return {
    ...countOutcomes(questions),
    total: questions.length,
    user_correct: sum(counted.map(pointsOf)),
    total_score: getTotalMarks(report),
    perc: score === 0 || score === 100 ? String(score) : score?.toFixed(2),
    perc_width: Math.min(Math.max(Math.round(score ?? 0), 20), 100),
  };
}

/** The time spent on all questions, in seconds. */
export function getTimeTaken(questions: readonly ReportQuestion[]): number {
  return sum(questions.map(({ question_result }) => Math.trunc(question_result?.time_taken ?? 0)));
}

/** The excluded ones among the ranked questions, and those beyond their section's limit. */
function leftOut(sections: readonly Section[], ranked: readonly ReportQuestion[]): Set<ReportQuestion> {
  const included = ranked.filter(({ skip_for_evaluation }) => !skip_for_evaluation);
  const beyondLimits = sections
    .filter(isLimited)
    .flatMap(({ questions, section_evaluation_count }) =>
      included.filter(({ nid }) => questions.includes(nid)).slice(section_evaluation_count),
    );
  return new Set([...ranked.filter(({ skip_for_evaluation }) => skip_for_evaluation), ...beyondLimits]);
}

const isLimited = ({ section_evaluation_count, allowsNone }: Section) =>
  section_evaluation_count > 0 || allowsNone;

const pointsOf = ({ question_result }: ReportQuestion) => Math.trunc(question_result?.points_awarded ?? 0);
