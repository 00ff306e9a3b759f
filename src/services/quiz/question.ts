import {
  dictionary,
  flag,
  id,
  list,
  number,
  oneOf,
  optional,
  record,
  type Shape,
  type Shaped,
  text,
} from "../../core/shape";
import { amount } from "../catalogue/fields";

export type Solution = Shaped<typeof Solution>;
export const Solution = record({
  /** "HTML5", "Video", "Document" or "Flash". */
  type: text,
  content: text,
  /** The video or e-book, and the second or page at which it opens. */
  clipping_nid: text,
  duration: amount,
  /** A practice quiz offers it after a wrong answer. */
  show_solution: flag,
});

export type Alternative = Shaped<typeof Alternative>;
export const Alternative = record({ id, answer: text, score_if_chosen: flag });

export type MatchRow = Shaped<typeof MatchRow>;
export const MatchRow = record({ match_id: id, question: text, answer: text, feedback: text });

const wording = {
  title: text,
  body: text,
  hints: list(record({ value: text })),
  solution: optional(Solution),
  /** 1 or 0 for true or false; the expected text of a short answer. */
  correct_answer: text,
  /** The choices of a short answer that is picked from a list. */
  answer_list: list(text),
};

/** Its rows and options stand in the order of the question's own. */
export type Translation = Shaped<typeof Translation>;
const Translation = record({
  nid: text,
  ...wording,
  alternatives: list(record({ answer: text })),
  match: list(record({ question: text, answer: text, feedback: text })),
});

/** One record serves every kind; the lists of the other kinds are empty. */
const QuestionFields = record({
  nid: id,
  vid: text,
  /** The portal's word. Answers are stored with it; all else goes by the `kind`. */
  type: text,
  ...wording,
  /** Nids, where a quiz has taxonomy ids. */
  subject: list(id),

  max_score: amount,
  /** Penalties are positive. */
  negative_score: optional(number),
  /** Stays a text: "0" gives no marks for a right row, "" (also sent as the number 0) one mark. */
  partial_positive_score: (value) => (value === 0 ? "" : text(value)),
  partial_negative_score: amount,
  skip_for_evaluation: flag,
  /** Seconds, in a game. */
  time_limit: optional(number),

  alternatives: list(Alternative),
  choice_multi: flag,
  /** All or nothing. */
  choice_boolean: flag,

  /** "sequence", "matrix", or "" for pairs. */
  match_type: text,
  match: list(MatchRow),
  /** The right cells, as "row id|column id". */
  matrix_answers: list(text),

  /** How a short answer is judged, "0" to "8". */
  correct_answer_evaluation: text,
  answer_range_start: optional(number),
  answer_range_end: optional(number),
  /** Limits of length; in evaluation "8" the bounds of a right number. */
  min_characters: optional(number),
  max_characters: optional(number),

  /** The first is the language of the record's own texts. */
  language: list(id),
  locale: dictionary(Translation),
});

const plainKind = oneOf("multichoice", "truefalse", "short_answer", "long_answer");
const matchingKind = oneOf("sequence", "matrix");

function kindOf({ type, match_type }: Shaped<typeof QuestionFields>) {
  if (type === "matching") return matchingKind(match_type) ?? "pairs";
  return plainKind(type) ?? "unknown";
}

/**
 * Code that treats kinds differently has an answer for each of them, in a table or a switch without a default. So a new
 * kind doesn't compile until it is complete.
 */
export type Kind = ReturnType<typeof kindOf>;

export type Question = Shaped<typeof QuestionFields> & {
  kind: Kind;
  /** The whole question in each of its languages, by language id; the service adds it. */
  updatedLocale?: Record<string, Question>;
  /** A variant's id in its language, by which sections name it. */
  localeQuestionId?: string;
};

export const Question: Shape<Question> = (value) => {
  const question = QuestionFields(value);
  return question && { ...question, kind: kindOf(question) };
};
