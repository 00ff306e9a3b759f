/*
 * Answers the requests for the analysis of a test. `analysis` turns a function over rows into a
 * route: it finds the quiz and the sitting, refuses while there is nothing to show, and hands over
 * the rows of the subject or chapter asked for. The figures come from `figures.ts`, and the
 * helpers at the end only shape them for charts and tables. Nothing is stored here, so each reply
 * is worked out anew from the register.
 */
import { findQuiz } from "../../content/collections";
import type { Reply, Request, Routes } from "../routes";
import {
  breakdown,
  comparison,
  grouped,
  having,
  levelRow,
  type Row,
  rowsOf,
  scoreCard,
  sum,
} from "./figures";
import type { Register } from "./register";

export function analysisRoutes(register: Register, now: () => number): Routes {
  /** An attempt that has not arrived yet, or whose results are held back, has no analysis. */
  const analysis =
    (workOut: (rows: Row[]) => unknown) =>
    ({ query: { uid, quiznid = "", resultid, subject_id, chapter_id } }: Request): Reply => {
      const quiz = findQuiz(quiznid, now());
      if (!quiz) return [404];
      // Without a sitting under `resultid`, the one from `lastFinished` for this quiz is used.
      const sitting = register.find(uid, resultid) ?? register.lastFinished(uid, quiznid);
      // A sitting that isn't there at all gets this reply too, through the `?.`.
      if (sitting?.is_evaluated !== "1")
        return [201, { message: "Your test is being evaluated. Please check again later." }];
      // `show_results` is in seconds and the clock in milliseconds, hence the factor. A value of 0
      // holds nothing back. This 201 carries a list, the one above an object.
      if (Number(quiz.show_results) * 1000 > now())
        return [201, ["The results have not been announced yet."]];
      // A missing or empty id lets every row through; with both given, a row must match both.
      // Totals such as the maximum score then cover only the rows left.
      const isAsked = ({ subject, chapter }: Row) =>
        (!subject_id || subject.tid === subject_id) && (!chapter_id || chapter.nid === chapter_id);
      return [200, workOut(rowsOf(quiz, sitting).filter(isAsked))];
    };

  return {
    "/api/get/test_collection/scorecard": analysis(scoreCard),
    "/api/get/test_collection/comparisonchart": analysis(comparison),
    "/api/get/test_collection/levelwisereport": analysis(levels),
    "/api/getchaptersfromquizquestion": ({ query }) => {
      const quiz = findQuiz(query.nid ?? "", now());
      // Rows are made without a sitting, so this works before any attempt; only the places of the
      // questions are read.
      return quiz ? [200, Object.fromEntries(rowsOf(quiz).map(chaptersOfQuestion))] : [404];
    },

    "/api/test_collection/result/scorecard": analysis(scoreCard),
    "/api/test_collection/result/comparisonchart": analysis((rows) => ({
      ...comparison(rows),
      chart_data: bars(rows),
    })),
    "/api/test_collection/result/topicwisereport": analysis(byChapter),
    "/api/test_collection/result/levelwisereport": analysis((rows) => ({
      ...levels(rows),
      total: levelRow("Total", rows),
    })),
    "/api/test_collection/result/accuracymanagement": analysis((rows) => {
      const { chart_data, subject } = breakdown(rows, ({ length }) => length);
      // `chart_data` goes out as JSON text within the JSON, so a reader parses it a second time,
      // while `subject` stays a plain list.
      return { chart_data: JSON.stringify(chart_data), subject, questions_count: rows.length };
    }),
    "/api/test_collection/result/timemanagement": analysis((rows) => ({
      ...breakdown(rows, (part) => sum(part, "seconds")),
      total_timetaken: sum(rows, "seconds"),
    })),
    "/api/test_collection/result/questionslist": analysis((rows) =>
      rows.map(({ nid, seconds }, place) => ({
        nid,
        time_taken: seconds,
        avg_time_taken: String(40 + 9 * (place % 5)),
        correctly_answered: 78 - 21 * (place % 3),
      })),
    ),
  };
}

function levels(rows: Row[]) {
  // Keys are in lower case while the row keeps its label: "Easy" gives `easy: { level: "Easy", ...
  // }`. A level without questions gets no key, so a quiz of two questions has no `difficult`.
  return Object.fromEntries(
    grouped(rows, ({ level }) => level).map(([level, part]) => [level.toLowerCase(), levelRow(level, part)]),
  );
}

function chaptersOfQuestion({ nid, chapter, topic }: Row) {
  return [
    nid,
    {
      chapter: [{ [chapter.nid]: { title: chapter.title, topic: { [topic.nid]: { title: topic.title } } } }],
    },
  ];
}

function bars(rows: Row[]) {
  const subjects = grouped(rows, ({ subject }) => subject.title);
  // Labels and datasets go through the same `subjects`, which keeps each score at the position of
  // its subject's name.
  const dataset = (label: string, who: "user" | "average" | "best") => ({
    label,
    data: subjects.map(([, part]) => comparison(part)[who].score),
  });
  return {
    labels: subjects.map(([name]) => name),
    datasets: [dataset("You", "user"), dataset("Average", "average"), dataset("Topper", "best")],
  };
}

function byChapter(rows: Row[]) {
  // A group has at least one row, so `part[0]` exists. The topper is taken to have full marks,
  // hence the sum of `marks`.
  return grouped(rows, ({ chapter }) => chapter.title).map(([chaptertitle, part]) => ({
    subject: part[0].subject.title,
    chaptertitle,
    total_questions: part.length,
    correct: having(part, "Correct").length,
    incorrect: having(part, "Incorrect").length,
    left_question: having(part, "Unattempted").length,
    total_marks: sum(part, "points"),
    topper_marks: sum(part, "marks"),
  }));
}
