import { CERTIFICATE } from "../../config/quiz";
import {
  dictionary,
  flag,
  id,
  list,
  number,
  optional,
  record,
  type Shape,
  type Shaped,
  text,
} from "../../core/shape";
import { amount, members } from "./fields";

const SectionFields = record({
  title: text,
  /** Markup above each of its questions. */
  body: text,
  /** Each language has its own question ids. */
  questions: list(id),
  /** No more than `section_evaluation_count` questions may be answered. */
  restrict_attempt: flag,
  /** How many answers count; 0 for all. */
  section_evaluation_count: amount,
  /** The count came as the text "0", which is a limit. The number 0 is none. */
  allowsNone: optional(flag),
});

export type Section = Shaped<typeof SectionFields>;
export const Section: Shape<Section> = (value) => {
  const section = SectionFields(value);
  const allowsNone = section && Reflect.get(value as object, "section_evaluation_count") === "0";
  return allowsNone ? { ...section, allowsNone } : section;
};

/** What is translated, by language id. */
const Translations = record({
  quiz_instruction: dictionary(text),
  quiz_section: dictionary(members(Section)),
});

/** A practice quiz or a test. Moments are Unix seconds and durations seconds; 0 means none. */
export type Quiz = Shaped<typeof Quiz>;
export const Quiz = record({
  nid: id,
  vid: text,
  title: text,
  /** "practice" for an exercise; any other word is a test. */
  type: text,
  /** The version of its package. */
  changed: text,
  description: text,
  /** "Free" needs no subscription. */
  price: text,
  tags: list(text),
  courses: list(id),
  groups: list(id),
  /** Taxonomy ids. */
  subject: list(id),
  question_count: amount,
  /** E-book ids by language id. */
  question_papers: dictionary(id),

  /** Open at any time, whatever `quiz_open` and `quiz_close` say. */
  quiz_always: flag,
  quiz_open: amount,
  quiz_close: amount,
  attempt_expired_quiz: flag,
  valid_till: (value) => (amount(value) > 1 ? amount(value) : 0),
  time_limit: amount,
  /** The time left at which the student is reminded. */
  time_reminder: amount,
  /** How often it may be taken, 0 for any number. */
  takes: amount,
  /** `isLargeExam` and `mayGoOffline` read this and the next two. */
  quiz_template: text,
  allow_resume: text,
  allow_offline_attempts: flag,

  quiz_instruction: text,
  sections: members(Section),
  all_questions_mandatory: flag,
  /** Counts in a practice quiz: true asks again, false makes the first choice final; without it no choice is judged. */
  repeat_until_correct: optional((value) =>
    /^(0|1|true|false)$/.test(text(value)) ? flag(value) : undefined,
  ),
  /** The first is the language of the record's own texts. */
  language: list(id),
  locale: optional(Translations),
  /** The translations together with the record's own texts; the service adds it. */
  updatedLocale: optional(Translations),

  /** Per cent. Stays a text: "0" lets everybody pass, "" (also sent as the number 0) nobody. */
  pass_rate: (value) => (value === 0 ? "" : text(number(value))),
  /** The quiz counts as completed only when it is passed. */
  content_status: flag,
  /** The moment until which results are held back. */
  show_results: amount,
  show_basic_user_stats: flag,
  /** 2 ends an attempt with thanks in place of the score. */
  feedback_time: amount,
  display_feedback: optional(flag),
  pass_result_template: text,
  fail_result_template: text,
});

/** Seconds until a test closes; `now` is in Unix seconds. The portal also writes 1 for none. */
export function timeToClose({ quiz_close, quiz_always, attempt_expired_quiz }: Quiz, now: number): number {
  return quiz_close > 1 && !quiz_always && !attempt_expired_quiz ? quiz_close - now : Infinity;
}

export const hasClosed = (quiz: Quiz, now: number) => timeToClose(quiz, now) < 0;

/** Its clock runs on the portal, also while the app is closed. */
export function isLargeExam(quiz: Quiz): boolean {
  return quiz.type === CERTIFICATE && quiz.quiz_template === "2" && quiz.allow_resume === "0";
}

/** Whether a registered attempt may go on without network. */
export function mayGoOffline(quiz: Quiz): boolean {
  return quiz.allow_offline_attempts || ["", "2"].includes(quiz.quiz_template);
}
