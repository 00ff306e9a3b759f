import { OBJECT_CHAPTER, OBJECT_COURSE, OBJECT_QUIZ, OBJECT_VIDEO } from "../../config/constants";
import { CERTIFICATE } from "../../config/quiz";
import { sum } from "../../core/lists";
import { allRecords } from "../../core/objectstore";
import { chaptersOf, countBelow, listBelow } from "../catalogue/catalogue";
import { Quiz } from "../catalogue/quiz";
import type { Chapter, Subject } from "../catalogue/records";
import { viewedByChapter } from "../catalogue/viewings";
import { Attempt } from "../quiz/attempt";
import { resultsIn, submissionsTo } from "../quiz/results";
import { averageScore, type Seen, seenShare, sumSeen } from "./shares";

/** A subject or a chapter, with the share that was seen and the average of its tests, both in per cent. */
export interface ProgressRow {
  nid: string;
  title: string;
  Vcount: number;
  TotalMarks: number;
}

export interface Progress extends Seen {
  /** The score of each test that was taken. */
  scores: number[];
  rows: ProgressRow[];
}

/** The attempts on the device, in the store's order. */
const storedAttempts = () => allRecords("quiz_result", Attempt);

export interface TakenTest extends Quiz {
  /** How often the student has handed it in. */
  attempts: number;
  /** Empty until the test's results are announced. */
  quiz_results: Attempt[];
}

/** The chapter's tests in its order. */
export function testsOfChapter(courseid: string): TakenTest[] {
  const stored = storedAttempts();
  return listBelow(OBJECT_COURSE, courseid, OBJECT_QUIZ)
    .quiz.filter(({ type }) => type === CERTIFICATE)
    .map((test) => ({
      ...test,
      attempts: submissionsTo(test, stored).length,
      quiz_results: resultsIn(test, stored),
    }));
}

/** What was seen counts in all these groups. */
export function progressBySubject(subjects: readonly Subject[], groups: readonly string[]): Progress {
  return tallySubjects(subjects, ({ nid }) => groups.map((group) => getCompletionBySubject(nid, group)));
}

export function progressByChapter(catid: string, groupid: string): Progress {
  const viewed = viewedByChapter(catid, groupid);
  return tallyChapters(chaptersOf(catid, groupid), (nid) => ({
    seen: viewed.get(nid)?.size ?? 0,
    total: resourceCount(catid, nid, groupid),
  }));
}

/** Subjects of one taxonomy id share their figures; the overall score counts the tests of other subjects too. */
export function tallySubjects<T extends Subject>(
  subjects: readonly T[],
  seenIn: (subject: T) => Seen[],
  counts: (quiz: Quiz) => boolean = () => true,
): Progress {
  const attempts = storedAttempts();
  const quizzes = attempts.length ? allRecords(OBJECT_QUIZ, Quiz).filter(counts) : [];
  const seen = subjects.map(seenIn);
  const rows = subjects.map(({ nid, tid, title }) => {
    const shares = seen
      .filter((_, place) => subjects[place].tid === tid)
      .flat()
      .map(seenShare);
    const own = quizzes.filter(({ subject }) => subject[0] === tid);
    const Vcount = Math.min(100, sum(shares));
    return { nid, title, Vcount, TotalMarks: averageScore(getCompletionQuiz(own, attempts)) };
  });
  return { ...sumSeen(seen.flat()), scores: getCompletionQuiz(quizzes, attempts), rows };
}

export function tallyChapters(chapters: readonly Chapter[], seenIn: (courseid: string) => Seen): Progress {
  let uncounted = storedAttempts();
  const parts = chapters.map(({ nid, title }) => {
    const seen = seenIn(nid);
    const quizzes = uncounted.length ? listBelow(OBJECT_COURSE, nid, OBJECT_QUIZ).quiz : [];
    const scores = getCompletionQuiz(quizzes, uncounted);
    // A test that stands in two chapters counts for the first.
    uncounted = uncounted.filter((attempt) => !quizzes.some((quiz) => quiz.nid === attempt.nid));
    return { seen, scores, row: { nid, title, Vcount: seenShare(seen), TotalMarks: averageScore(scores) } };
  });
  return {
    ...sumSeen(parts.map(({ seen }) => seen)),
    scores: parts.flatMap(({ scores }) => scores),
    rows: parts.map(({ row }) => row),
  };
}

/** The whole per cent of the first result in each test among the quizzes; exercises don't count. */
function getCompletionQuiz(quizzes: readonly Quiz[], attempts: readonly Attempt[]): number[] {
  return quizzes
    .filter(({ type }) => type === CERTIFICATE)
    .flatMap((test) => resultsIn(test, attempts).slice(0, 1))
    .map(({ score }) => Math.round(score || 0));
}

function getCompletionBySubject(catid: string, groupid: string): Seen {
  const seen = new Set([...viewedByChapter(catid, groupid).values()].flatMap((viewed) => [...viewed]));
  return { seen: seen.size, total: resourceCount(catid, "", groupid) };
}

function resourceCount(catid: string, courseid: string, groupid: string): number {
  return countBelow([OBJECT_CHAPTER, OBJECT_VIDEO], catid, courseid, groupid);
}
