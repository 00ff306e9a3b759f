import { capitalizeFirstLetter } from "../../../core/markup/text";
import type { Breakdown, Comparison, LevelTable, TopicRows } from "../../../services/quiz/analysis";

/** A heading, and the cells beside it. */
export type Row = [heading: string, ...cells: (string | number)[]];

type Slices = Breakdown["chart_data"];

/** Always the same three slices. Of two entries with one label the later counts. */
export function pieData(entries: Slices): Slices {
  const values = new Map(entries.map(({ label, value }) => [label, value]));
  return ["Correct", "Incorrect", "Unattempted"].map((label) => ({ label, value: values.get(label) ?? 0 }));
}

export function renderSubjectChart({ subject }: Breakdown, name: string): Slices {
  const same = subject.filter((entry) => entry.name.toLowerCase() === name.toLowerCase());
  return pieData(same.flatMap(({ chart_data }) => chart_data));
}

export function comparisonRows({ user, average, best }: Comparison): Row[] {
  return Object.keys(average).map((figure) => [
    capitalizeFirstLetter(figure).replaceAll("_", " "),
    ...[user, average, best].map(({ [figure]: value }) =>
      value ? `${value}${figure === "accuracy" ? "%" : ""}` : "-",
    ),
  ]);
}

/** A subject is named on its first row only. */
export function topicRows(rows: TopicRows): Row[] {
  const subjects = rows.map(({ subject }) => capitalizeFirstLetter(subject));
  return rows.map((row, place) => [
    subjects.indexOf(subjects[place]) === place ? subjects[place] : "-",
    capitalizeFirstLetter(row.chaptertitle),
    row.total_questions,
    row.correct,
    row.incorrect,
    row.left_question,
    row.total_marks,
    row.topper_marks,
  ]);
}

export function levelRows({ total, ...levels }: LevelTable): Row[] {
  return [...Object.values(levels), ...(total ? [{ ...total, level: "Total" }] : [])].map((row) => [
    row.level,
    row.total_questions ?? "-",
    row.correct_questions,
    row.incorrect_questions,
    row.skipped_questions,
    row.total_marks ?? "-",
    row.topper_marks ?? "-",
  ]);
}
