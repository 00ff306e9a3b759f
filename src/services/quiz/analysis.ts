import { ERROR_MESSAGE } from "../../config/messages";
import {
  dictionary,
  fromJson,
  id,
  list,
  number,
  optional,
  record,
  type Shaped,
  text,
} from "../../core/shape";
import { amount, members } from "../catalogue/fields";

// What the portal works out over all students of a test. Times are seconds, accuracy is per cent.

/** The portal has not evaluated the attempt yet; its message takes the place of the analysis. */
export interface Pending {
  status: 201;
  message: string;
}

export function pending(data: unknown): Pending {
  const message = Array.isArray(data) ? text(data[0]) : record({ message: text })(data)?.message;
  return { status: 201, message: message || ERROR_MESSAGE };
}

export function isPending(result: unknown): result is Pending {
  return (result as Pending | undefined)?.status === 201;
}

const figure = optional(number);

export type ScoreCard = Shaped<typeof ScoreCard>;
export const ScoreCard = record({
  max_score: figure,
  user_score: figure,
  total_users: figure,
  user_rank: figure,
  /** Stands in for a missing rank. */
  reference_rank: figure,
  percentile: figure,
  // The following stand only on the card of one attempt.
  accuracy: figure,
  attempted_questions: figure,
  total_questions: figure,
  average_time: figure,
});

const Performer = optional(record({ score: amount, accuracy: amount, timetaken: amount, pace: amount }));

export type Performance = Shaped<typeof Performance>;
export const Performance = record({ user: Performer, average: Performer, best: Performer });

export type Level = Shaped<typeof Level>;
const Level = record({
  /** "easy", "medium" or "difficult", in any case. */
  level: text,
  correct_questions: amount,
  incorrect_questions: amount,
  skipped_questions: amount,
  total_questions: figure,
  total_marks: figure,
  topper_marks: figure,
});
export const Levels = members(Level);

/** The chapters of each question, by the question's id and their own, and in each chapter the topics by theirs. */
export type QuestionChapters = Shaped<typeof QuestionChapters>;
export const QuestionChapters = dictionary(
  record({ chapter: list(dictionary(record({ title: text, topic: dictionary(record({ title: text })) }))) }),
);

export type QuestionFigures = Shaped<typeof QuestionFigures>;
export const QuestionFigures = members(
  record({ nid: id, time_taken: figure, avg_time_taken: figure, correctly_answered: figure }),
);

/** The three have the same figures, whichever the portal names. */
export type Comparison = Shaped<typeof Comparison>;
export const Comparison = record({
  user: dictionary(text),
  average: dictionary(text),
  best: dictionary(text),
  chart_data: optional(
    record({ labels: list(text), datasets: list(record({ label: text, data: list(amount) })) }),
  ),
});

export type TopicRows = Shaped<typeof TopicRows>;
export const TopicRows = members(
  record({
    subject: text,
    chaptertitle: text,
    total_questions: amount,
    correct: amount,
    incorrect: amount,
    left_question: amount,
    total_marks: amount,
    topper_marks: amount,
  }),
);

/** The figures by level, and all together under "total". */
export type LevelTable = Shaped<typeof LevelTable>;
export const LevelTable = dictionary(Level);

const SliceList = list(record({ label: text, value: amount }));
const Slices = (value: unknown) =>
  typeof value === "string" ? fromJson(value, SliceList) : SliceList(value);

/** Counts of questions, or seconds, as "Correct", "Incorrect" and "Unattempted". */
export type Breakdown = Shaped<typeof Breakdown>;
export const Breakdown = record({
  chart_data: Slices,
  subject: members(record({ name: text, chart_data: Slices })),
  questions_count: amount,
  total_timetaken: amount,
});
