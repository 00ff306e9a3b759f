/*
 * Turns portal replies and report questions into plain values for the result screens: formatted
 * texts, chart figures, and a tree of chapters and topics with their shares. The functions keep no
 * state and request nothing, so a caller may repeat them at will. The chart builders scale the
 * values for drawing and carry the readable text beside them, while the chapter builder flattens
 * questions into tags and groups these level by level.
 */
import { MONTHS } from "../../../config/constants";
import { sum } from "../../../core/lists";
import { padLeft } from "../../../core/time/dates";
import type { ReportQuestion } from "../../../quiz/report/params";
import type { Level, Performance, QuestionChapters } from "../../../services/quiz/analysis";
import { inMilliseconds } from "../../../services/quiz/attempt";
import type { Figures } from "../../../widgets/charts/figures";

/** "12", or "7.50". */
export const checkValue = (value = 0) => (Number.isInteger(value) ? String(value) : value.toFixed(2));

/** The share in whole per cent, never below 0; nothing where there is nothing to score. */
export function percentage(score: number | undefined, maximum: number | undefined): number | undefined {
  // A maximum of 0 counts as nothing to score, which also avoids dividing by zero. 7.5 of 30 gives
  // 25, and -2 of 10 gives 0.
  return score === undefined || !maximum ? undefined : Math.max(0, Math.round((100 * score) / maximum));
}

/** "01h 05m", "05m 09s" or "45s". */
export function getTimeInHHMMSS(time: number): string {
  // 3900 seconds split into 1, 5 and 0 and read "01h 05m". The seconds are dropped once there is a
  // full hour.
  const [hours, minutes, seconds] = [time / 3600, (time % 3600) / 60, time % 60].map(Math.floor);
  if (hours) return `${padLeft(hours)}h ${padLeft(minutes)}m`;
  return `${minutes ? `${padLeft(minutes)}m ` : ""}${padLeft(seconds)}s`;
}

/** "5 Mar '21". */
export function getTimeToDisplay(time_start: number): string {
  const date = new Date(inMilliseconds(time_start));
  return `${date.getDate()} ${MONTHS[date.getMonth()]} '${padLeft(date.getFullYear() % 100)}`;
}

/**
 * The order here is the order of the series and of the pace bars. Each key must name a field of
 * the reply, because it is used to look the figures up.
 */
const PERFORMERS = [
  { key: "user", label: "You", colour: "#6331B3", paceColour: "#62439a" },
  { key: "average", label: "Avg", colour: "#FF9701", paceColour: "#FF9701" },
  { key: "best", label: "Topper", colour: "#795447", paceColour: "#795447" },
] as const;

/** Marks and time are drawn as shares of what there was, so that they fit one axis with the accuracy. */
export function managePerformanceAnalysisData(reply: Performance, maxScore: number, timeLimit: number) {
  const present = PERFORMERS.flatMap((performer) => {
    // A performer missing from the reply is dropped here, before either chart is built, so labels,
    // colours and values stay aligned by index.
    const figures = reply[performer.key];
    return figures ? { ...figures, ...performer } : [];
  });
  if (!present.length) return undefined;
  // A whole of 0 gives 0 rather than NaN, for example in a test without marks.
  const share = (part: number, whole: number) => (whole ? Math.round((100 * part) / whole) : 0);
  // The bars use shares, the texts the real values: 15 of 60 marks draws as 25 and reads "15".
  // Without a time limit each time is measured against itself, so any time above 0 draws as 100.
  const performance: Figures = {
    title: "Performance analysis",
    labels: ["Marks", "Accuracy", "Time"],
    series: present.map(({ label, colour, score, accuracy, timetaken }) => ({
      label,
      colours: [colour],
      data: [share(score, maxScore), accuracy, share(timetaken, timeLimit || timetaken)],
      texts: [checkValue(score), `${checkValue(accuracy)}%`, getTimeInHHMMSS(timetaken)],
    })),
  };
  // Here the colours run along the bars of a single series, whereas the chart above gives each
  // performer a series of its own.
  const paces = {
    label: "Pace",
    colours: present.map(({ paceColour }) => paceColour),
    data: present.map(({ pace }) => pace),
    texts: present.map(({ pace }) => `${checkValue(pace)}s`),
  };
  const pace: Figures = {
    title: "Pace analysis",
    labels: present.map(({ label }) => label),
    series: [paces],
  };
  return { performance, pace };
}

const OUTCOMES = [
  ["Unattempted", "skipped_questions", "#FB9025"],
  ["Incorrect", "incorrect_questions", "#2096F3"],
  ["Correct", "correct_questions", "#7DD321"],
] as const;

export function manageDifficultyAnalysisData(levels: readonly Level[]): Figures {
  const labels = ["Easy", "Medium", "Difficult"];
  // Names are compared in lower case. A level that the reply lacks counts as 0, and one outside
  // the three labels is not drawn.
  const byName = new Map(levels.map((entry) => [entry.level.toLowerCase(), entry]));
  const series = OUTCOMES.map(([label, field, colour]) => ({
    label,
    colours: [colour],
    data: labels.map((name) => byName.get(name.toLowerCase())?.[field] ?? 0),
  }));
  return { title: "Difficulty wise analysis", labels, series };
}

/** A chapter or a topic, with how the student did in its questions. */
export interface Strength {
  nid: string;
  title: string;
  questions: string[];
  percentage: number | undefined;
  topics: Strength[];
}

/** A question counts for each chapter and topic that it is tagged with. */
export function manageQuizChaptersData(
  questions: readonly ReportQuestion[],
  reply: QuestionChapters,
): Strength[] {
  return strengths(
    questions.flatMap((question) =>
      (reply[question.nid]?.chapter ?? []).flatMap((chapters) => tagsOf(question, chapters)),
    ),
  );
}

/**
 * The tree as the portal sends it: ids lead to a title and, optionally, to a further level of the
 * same shape.
 */
type Parts = Record<string, { title: string; topic?: Parts } | undefined>;
type Tag = { question: ReportQuestion; nid: string; title: string; below: Parts };

const tagsOf = (question: ReportQuestion, parts: Parts): Tag[] =>
  Object.entries(parts).map(([nid, part]) => ({
    question,
    nid,
    title: part?.title ?? "",
    below: part?.topic ?? {},
  }));

/**
 * Groups the tags of one level by id, then calls itself with the tags below each group. It ends by
 * itself, since no tags give no ids and so an empty list.
 */
function strengths(tags: Tag[]): Strength[] {
  // Ids are strings, so they are compared as numbers; as text "10" would come before "9".
  const ids = [...new Set(tags.map(({ nid }) => nid))].sort((a, b) => Number(a) - Number(b));
  return ids.map((nid) => {
    // At least one tag matches, because the ids were taken from these same tags. The title can
    // therefore be read from the first one.
    const own = tags.filter((tag) => tag.nid === nid);
    const questions = own.map(({ question }) => question);
    // A question without a result adds 0 points, but its maximum still counts below, so it lowers
    // the share. With 4 of 4 points in one question and none of 4 in another, the share is 50.
    const scored = sum(questions.map(({ question_result }) => question_result?.points_awarded ?? 0));
    return {
      nid,
      title: own[0].title,
      questions: questions.map((question) => question.nid),
      percentage: percentage(scored, sum(questions.map(({ max_score }) => max_score))),
      topics: strengths(own.flatMap(({ question, below }) => tagsOf(question, below))),
    };
  });
}

/**
 * The lower bound belongs to the better band: 80 is green, 79 and 40 are orange, 39 is red.
 */
export function bandColour(percent: number): string {
  if (percent >= 80) return "#7dd321";
  return percent >= 40 ? "#Fb9025" : "#d0011b";
}
