import { IS_SKIPPED } from "../../config/quiz";
import { sum } from "../../core/lists";
import { isLargeExam, type Quiz } from "../../services/catalogue/quiz";
import { type Attempt, isTemporary, type QuestionResult } from "../../services/quiz/attempt";
import type { Question } from "../../services/quiz/question";
import { isEmptyAnswer } from "./answer";

/** What the student has left on each question, by its position. */
export type Results = readonly (QuestionResult | undefined)[];

const temporaryId = (nid: string, start: number) => `temp_quiz_${nid}_${start}`;

export function generate_results(quiz: Quiz, uid: string, now: number): Attempt {
  return {
    result_id: temporaryId(quiz.nid, now),
    nid: quiz.nid,
    vid: quiz.vid,
    uid,
    time_start: now,
    time_end: "",
    score: "",
    is_invalid: "",
    is_evaluated: "",
    time_left: "",
    ...(isLargeExam(quiz) && { allow_resume: quiz.allow_resume }),
  };
}

export function savedResults(attempt: Attempt, questions: readonly Question[]): Results {
  return questions.map((_, position) => attempt[position]?.question_result);
}

/** An attempt keeps one place in the store, whatever id the portal gives it on the way. */
export function storageKey({ result_id, temp_result_id = "", nid, time_start }: Attempt): string {
  return [result_id, temp_result_id].find(isTemporary) ?? temporaryId(nid, time_start);
}

/** An attempt that may go on offline keeps its temporary id until it is submitted. */
export function updateResultId(attempt: Attempt, resultId: string, mayGoOffline: boolean): Attempt {
  if (isTemporary(resultId)) return attempt;
  const registered = { ...attempt, gen_result_id: resultId };
  return mayGoOffline ? registered : replaceResultId(registered);
}

/** The temporary one as long as the attempt isn't registered. */
export const portalId = ({ gen_result_id, result_id }: Attempt) => gen_result_id || result_id;

/** The uploader matches the portal's answer to the stored record by `temp_result_id`. */
export function replaceResultId(attempt: Attempt): Attempt {
  const result_id = portalId(attempt);
  return isTemporary(result_id) ? attempt : { ...attempt, result_id, temp_result_id: storageKey(attempt) };
}

const sumOfWholes = (figures: number[]) => sum(figures.map(Math.trunc));

const getTotalMarks = (questions: readonly Question[]) =>
  sumOfWholes(questions.map(({ max_score }) => max_score));

/** Per cent, of all questions. */
export function getTotalScore(questions: readonly Question[], results: Results): number {
  const points = sumOfWholes(results.map((result) => result?.points_awarded ?? 0));
  const marks = getTotalMarks(questions);
  return marks > 0 ? Math.max(0, (points * 100) / marks) : 0;
}

/** The attempt as it is handed in: scored, and holding every result that counts in that score. */
export function evaluate(
  attempt: Attempt,
  questions: readonly Question[],
  results: Results,
  now: number,
): Attempt {
  const score = getTotalScore(questions, results);
  const final: Attempt = {
    ...attempt,
    score,
    total_score: score,
    is_evaluated: 1,
    time_left: 0,
    time_end: now,
  };
  results.forEach((result, position) => {
    if (result) final[position] = { question_result: withoutReviewMark(result) };
  });
  return final;
}

function withoutReviewMark(result: QuestionResult): QuestionResult {
  if (result.is_skipped === IS_SKIPPED.answered) return result;
  return {
    ...result,
    is_skipped: isEmptyAnswer(result.user_answer) ? IS_SKIPPED.skipped : IS_SKIPPED.answered,
  };
}
