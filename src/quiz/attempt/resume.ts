import { type Attempt, isRunning, isTemporary, resultsOf } from "../../services/quiz/attempt";
import type { Question } from "../../services/quiz/question";
import type { Results } from "./record";

/** An attempt that the portal knows goes on only when the portal has named it. */
export function isResumable(attempt: Attempt, resultId = ""): boolean {
  return isRunning(attempt) && (isTemporary(attempt.result_id) || attempt.result_id === resultId);
}

/** Answers go by their questions' ids: the quiz may have changed since they were given. */
function resultsByQuestion(attempt: Attempt, questions: readonly Question[]): Results {
  const byId = new Map(resultsOf(attempt).map((result) => [result.nid, result]));
  return questions.map(({ nid }) => byId.get(nid));
}

/** The attempt, going on where an unfinished one stopped, and under that one's ids. */
export function resume(attempt: Attempt, unfinished: Attempt, questions: readonly Question[]): Attempt {
  const { result_id, gen_result_id, temp_result_id, time_start, time_left, attempt_log = "" } = unfinished;
  const resumed: Attempt = { ...attempt, result_id, time_start, time_left, attempt_log };
  if (gen_result_id) resumed.gen_result_id = gen_result_id;
  if (temp_result_id) resumed.temp_result_id = temp_result_id;
  resultsByQuestion(unfinished, questions).forEach((result, position) => {
    if (result) resumed[position] = { question_result: { time_taken: 0, ...result } };
  });
  return resumed;
}

/** Behind the furthest question that was left; past the end when that is the last one. */
export function resumePosition(results: Results): number {
  return results.map(Boolean).lastIndexOf(true) + 1;
}

/** Seconds. A record that doesn't tell is judged by the time that its answers took. */
export function timeLeftOf(attempt: Attempt, timeLimit: number): number {
  return (
    attempt.time_left || resultsOf(attempt).reduce((left, { time_taken = 0 }) => left - time_taken, timeLimit)
  );
}
