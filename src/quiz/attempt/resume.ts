import {
  type Attempt,
  isAnswered,
  isHandedIn,
  isRunning,
  isTemporary,
  positionsOf,
  resultsOf,
} from "../../services/quiz/attempt";
import type { IdleTime } from "../../services/quiz/idletime";
import type { Question } from "../../services/quiz/question";
import type { Results } from "./record";

/** An attempt that the portal knows goes on only when the portal has named it. */
export function isResumable(attempt: Attempt, resultId = ""): boolean {
  return isRunning(attempt) && (isTemporary(attempt.result_id) || attempt.result_id === resultId);
}

/** Answers go by their questions' ids: the quiz may have changed since they were given. */
export function resultsByQuestion(attempt: Attempt, questions: readonly Question[]): Results {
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

/**
 * The device's attempt with what was answered later on another device, and without the time that this took. `last` is
 * the question that was on screen here, which may not be saved yet.
 */
export function catchUp(own: Attempt, elsewhere: Attempt, last?: IdleTime): Attempt {
  const whole = { ...own };
  const places = new Map(positionsOf(own).map((place) => [own[place]?.question_result.nid, place]));
  if (last && !own[last.qIndex] && !places.has(last.nid)) places.set(last.nid, last.qIndex);
  let end = 1 + Math.max(-1, ...places.values());
  // The portal hears of such an attempt only when it is submitted, so neither device knew of the other's answers. What
  // was left blank on one takes none away from the other.
  const isApart = isTemporary(own.result_id);
  // Nor does a question that was still open here after the student had finished there.
  const isBlankVoid = isApart || isHandedIn(elsewhere);
  for (const there of resultsOf(elsewhere)) {
    if (isApart && !isAnswered(there)) continue;
    const position = places.get(there.nid) ?? end++;
    const here = own[position]?.question_result;
    const isLater = here && here.answer_timestamp >= there.answer_timestamp;
    if (isLater && (isAnswered(here) || !isBlankVoid)) continue;
    whole[position] = { question_result: there };
    const seconds = (there.time_taken ?? 0) - (here?.time_taken ?? 0);
    if (whole.time_left !== "") whole.time_left -= Math.max(0, seconds);
  }
  return whole;
}

/** Where the student is in a quiz: on that question, or on the summary, to which they went from it. */
export interface Place {
  index: number;
  isOnSummary?: boolean;
}

/**
 * Where the student was. If that isn't known, or the quiz has lost that question, it is behind the furthest one that
 * was left, and on the summary when none follows.
 */
export function resumePlace(results: Results, questions: readonly Question[], last?: IdleTime): Place {
  const known = questions.findIndex(({ nid }) => nid === last?.nid);
  if (known >= 0) return { index: known, isOnSummary: last?.isOnSummary };
  const furthest = results.map(Boolean).lastIndexOf(true);
  return furthest < questions.length - 1 ? { index: furthest + 1 } : { index: furthest, isOnSummary: true };
}

/** Seconds. A record that doesn't tell is judged by the time that its answers took. */
export function timeLeftOf(attempt: Attempt, timeLimit: number): number {
  return (
    attempt.time_left || resultsOf(attempt).reduce((left, { time_taken = 0 }) => left - time_taken, timeLimit)
  );
}
