import { IS_SKIPPED } from "../../config/quiz";
import {
  dictionary,
  id,
  list,
  number,
  optional,
  record,
  type Shape,
  type Shaped,
  text,
} from "../../core/shape";
import { amount, blankOrNumber } from "../catalogue/fields";

/** Typed text; ids of options or cells; or by row id the chosen id, "0" for none. */
export type UserAnswer = string | string[] | Record<string, string>;
const UserAnswer: Shape<UserAnswer> = (value) => {
  if (Array.isArray(value)) return list(text)(value);
  return typeof value === "object" && value ? dictionary(text)(value) : text(value);
};

/** The answer to one question. Moments are milliseconds of the synced clock. */
export type QuestionResult = Shaped<typeof QuestionResult>;
export const QuestionResult = record({
  /** The question's id in its base language. */
  nid: id,
  questiontype: text,
  user_answer: UserAnswer,
  /** The right ones among the chosen; of a short answer, the expected text. */
  answer: optional(UserAnswer),
  is_correct: amount,
  /** One of `IS_SKIPPED`; the results use 4 for an answer that doesn't count. */
  is_skipped: amount,
  points_awarded: amount,
  answer_timestamp: amount,
  start_time_per_question: optional(number),
  /** Seconds over all visits. */
  time_taken: optional(number),
  answer_charlength: optional(number),
  user_answer_id: optional(text),
});

const { answered, review_answered, review_skipped } = IS_SKIPPED;

export const isAnswered = (result?: QuestionResult) =>
  result?.is_skipped === answered || result?.is_skipped === review_answered;

export const isMarked = (result?: QuestionResult) =>
  result?.is_skipped === review_answered || result?.is_skipped === review_skipped;

const Entry = record({ question_result: QuestionResult });

const AttemptHead = record({
  result_id: id,
  /** The quiz's id. */
  nid: text,
  vid: text,
  uid: text,
  /** Milliseconds from the device, seconds from the portal: see `inMilliseconds`. */
  time_start: amount,
  time_end: blankOrNumber,
  /** Seconds. */
  time_left: blankOrNumber,
  /** Per cent. */
  score: blankOrNumber,
  total_score: optional(number),
  is_invalid: text,
  /** Read by `isRunning`, `isSubmitted` and `isBeingEvaluated`. */
  is_evaluated: blankOrNumber,
  allow_resume: optional(text),
  /** The portal's id, which replaces `result_id` at submission. */
  gen_result_id: optional(text),
  /** The key of a registered attempt in the store. */
  temp_result_id: optional(text),
  attempt_log: optional(text),
  testCollectionId: optional(text),
  courseid: optional(text),
  resourceid: optional(text),
});

/** The native uploader and the portal want the answers beside the other fields, under their questions' positions. */
export type Attempt = Shaped<typeof AttemptHead> & { [position: number]: Shaped<typeof Entry> | undefined };
export const Attempt: Shape<Attempt> = (value) => {
  const attempt: Attempt | undefined = AttemptHead(value);
  if (!attempt) return undefined;
  for (const position of positionsOf(attempt)) {
    const entry = Entry(attempt[position]);
    if (entry) attempt[position] = entry;
    else delete attempt[position];
  }
  return attempt;
};

/** The portal's account of a student's attempts at one quiz; the last is the newest. */
export type AttemptsReply = Shaped<typeof AttemptsReply>;
export const AttemptsReply = record({
  total_attempts: amount,
  quiz_attempt_data: list(
    record({
      result_id: id,
      is_evaluated: amount,
      /** 0 while it runs. */
      time_end: amount,
      /** The device and the kind of client on which it began. */
      macaddress: optional(text),
      source: text,
    }),
  ),
});

export function positionsOf(attempt: Attempt): number[] {
  return Object.keys(attempt).map(Number).filter(Number.isInteger);
}

export function withResult(attempt: Attempt, position: number, question_result: QuestionResult): Attempt {
  return { ...attempt, [position]: { question_result } };
}

/** The results, in the order of their questions. */
export function resultsOf(attempt: Attempt): QuestionResult[] {
  return positionsOf(attempt).flatMap((position) => attempt[position]?.question_result ?? []);
}

type Evaluation = Pick<Attempt, "is_evaluated">;

export const isRunning = (attempt: Evaluation) => !attempt.is_evaluated;
export const isSubmitted = (attempt: Evaluation) => Number(attempt.is_evaluated) > 0;
/** Submitted, but the portal has no result yet. */
export const isBeingEvaluated = (attempt: Evaluation) => Number(attempt.is_evaluated) < -1;

/** The portal doesn't know the attempt by this id. */
export const isTemporary = (resultId: string) => resultId.includes("temp_");

export const isHandedIn = (attempt: Evaluation) => isSubmitted(attempt) || isBeingEvaluated(attempt);

export const inMilliseconds = (moment: number) => (moment < 1e10 ? moment * 1000 : moment);
