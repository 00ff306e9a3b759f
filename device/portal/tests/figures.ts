/*
 * Turns a quiz and a sitting into rows, one for each question, and works out the figures of the
 * analyses from them. `rowsOf` joins the questions with the course tree and the student's answers;
 * the other functions take such rows, whole or filtered, so the same sums serve a test, a subject
 * or a level. The other students are made up from fixed shares, which makes the figures
 * repeatable.
 */
import { courseRecords, questionsOfQuiz, type Tree } from "../../content/course";
import type { SentQuiz } from "../../content/sent";
import type { Sitting } from "./register";

const LEVELS = ["Easy", "Medium", "Difficult"];

/** A question with where it belongs, and how the student did on it. */
export type Row = ReturnType<typeof rowsOf>[number];

/** Chapters, topics and levels are dealt out to the questions in turn. */
export function rowsOf(quiz: SentQuiz, sitting?: Sitting) {
  return questionsOfQuiz(quiz).map(({ nid, subject: [subjectNid], max_score }, place) => {
    const subject = courseRecords().get(subjectNid) as Tree;
    // The remainders need two chapters in the subject and three topics in each. Question 4,
    // counted from 0, gets chapter 0, topic 1 and "Medium".
    const chapter = (subject.chapter as Tree[])[place % 2];
    const result = sitting?.answers[nid];
    // No answer at all, or `is_skipped` above 1, counts as unattempted; with 0 or 1, `is_correct`
    // decides.
    const outcome =
      !result || result.is_skipped > 1 ? "Unattempted" : result.is_correct ? "Correct" : "Incorrect";
    return {
      nid,
      subject,
      chapter,
      topic: (chapter.topic as Tree[])[place % 3],
      level: LEVELS[place % 3],
      outcome,
      marks: Number(max_score),
      points: Number(result?.points_awarded ?? 0),
      seconds: Number(result?.time_taken ?? 0),
    };
  });
}

export const sum = (rows: Row[], field: "marks" | "points" | "seconds") =>
  rows.reduce((total, row) => total + row[field], 0);

export const having = (rows: Row[], outcome: string) => rows.filter((row) => row.outcome === outcome);

export function grouped(rows: Row[], name: (row: Row) => string): [string, Row[]][] {
  // A `Set` keeps the order of first appearance, so groups follow the questions and none is empty.
  return [...new Set(rows.map(name))].map((key) => [key, rows.filter((row) => name(row) === key)]);
}

const STUDENTS = 12_480;

export function scoreCard(rows: Row[]) {
  const [max_score, user_score] = [sum(rows, "marks"), sum(rows, "points")];
  // Half the marks give 52.50. The cap keeps full marks at 99.9, which makes rank 13 of 12480
  // (12.48 rounded up). A negative score counts as 0, and without marks there is no division.
  const percentile = max_score ? Math.min(99.9, (105 * Math.max(user_score, 0)) / max_score) : 0;
  return {
    max_score: String(max_score),
    user_score,
    total_users: String(STUDENTS),
    user_rank: Math.ceil(STUDENTS * (1 - percentile / 100)),
    reference_rank: null,
    percentile: percentile.toFixed(2),
  };
}

export function comparison(rows: Row[]) {
  const answered = rows.length - having(rows, "Unattempted").length;
  // Ten questions of 4 marks give the average student a score of "18.00" and 640 seconds. Unlike
  // the user's, these scores are text.
  const others = (share: number, accuracy: number, pace: number) => ({
    score: (share * sum(rows, "marks")).toFixed(2),
    accuracy,
    timetaken: pace * rows.length,
    pace,
  });
  // Where nothing was answered, `answered &&` yields 0 instead of dividing by it. Three correct of
  // four answered make an accuracy of 75; left questions don't lower it.
  return {
    user: {
      score: sum(rows, "points"),
      accuracy: answered && Math.round((100 * having(rows, "Correct").length) / answered),
      timetaken: sum(rows, "seconds"),
      pace: answered && Math.round(sum(rows, "seconds") / answered),
    },
    average: others(0.45, 58, 64),
    best: others(1, 100, 41),
  };
}

export function levelRow(level: string, rows: Row[]) {
  // `total_marks` is what the student scored, `topper_marks` what could be scored. Only the
  // incorrect count goes out as text.
  return {
    level,
    total_questions: rows.length,
    correct_questions: having(rows, "Correct").length,
    incorrect_questions: String(having(rows, "Incorrect").length),
    skipped_questions: having(rows, "Unattempted").length,
    total_marks: sum(rows, "points"),
    topper_marks: sum(rows, "marks"),
  };
}

export function breakdown(rows: Row[], measure: (rows: Row[]) => number) {
  // All three outcomes appear in this order even when one has no rows; `measure` then gets an
  // empty list and must cope with it.
  const slices = (part: Row[]) =>
    ["Correct", "Incorrect", "Unattempted"].map((label) => ({ label, value: measure(having(part, label)) }));
  return {
    chart_data: slices(rows),
    subject: grouped(rows, ({ subject }) => subject.title).map(([name, part]) => ({
      name,
      chart_data: slices(part),
    })),
  };
}
