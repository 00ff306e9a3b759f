import { OBJECT_CHAPTER, OBJECT_COURSE, OBJECT_QUIZ, OBJECT_VIDEO } from "../../config/constants";
import { CERTIFICATE } from "../../config/quiz";
import { sum } from "../../core/lists";
import { allRecords } from "../../core/objectstore";
import { OBJECT_USER_ID } from "../../session/session";
import { chaptersOf, countBelow, listBelow } from "../catalogue/catalogue";
import { Quiz } from "../catalogue/quiz";
import type { Chapter, Subject } from "../catalogue/records";
import { viewedByChapter } from "../catalogue/viewings";
import { Attempt } from "../quiz/attempt";
import { averageScore, firstScores, type Seen, seenShare, sumSeen } from "./shares";

/** A subject or a chapter, with the share that was seen and the average of its tests, both in per cent. */
export interface ProgressRow {
  nid: string;
  title: string;
  Vcount: number;
  TotalMarks: number;
}

export interface Progress extends Seen {
  /** Of each test that was taken. */
  scores: number[];
  rows: ProgressRow[];
}

/** In the store's order. A device that a family shares holds those of several students. */
function ownAttempts(): Attempt[] {
  return allRecords("quiz_result", Attempt).filter(({ uid }) => !uid || uid === OBJECT_USER_ID);
}

export type TakenTest = Quiz & { quiz_results: Attempt[] };

/** The chapter's tests in its order, each with the student's attempts. */
export function testsOfChapter(courseid: string): TakenTest[] {
  const attempts = ownAttempts();
  return listBelow(OBJECT_COURSE, courseid, OBJECT_QUIZ)
    .quiz.filter(({ type }) => type === CERTIFICATE)
    .map((test) => ({ ...test, quiz_results: attempts.filter(({ nid }) => nid === test.nid) }));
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
  const scores = firstScores(ownAttempts());
  const quizzes = scores.size ? allRecords(OBJECT_QUIZ, Quiz).filter(counts) : [];
  const seen = subjects.map(seenIn);
  const rows = subjects.map(({ nid, tid, title }) => {
    const shares = seen
      .filter((_, place) => subjects[place].tid === tid)
      .flat()
      .map(seenShare);
    const own = quizzes.filter(({ subject }) => subject[0] === tid);
    const Vcount = Math.min(100, sum(shares));
    return { nid, title, Vcount, TotalMarks: averageScore(getCompletionQuiz(own, scores)) };
  });
  return { ...sumSeen(seen.flat()), scores: getCompletionQuiz(quizzes, scores), rows };
}

export function tallyChapters(chapters: readonly Chapter[], seenIn: (courseid: string) => Seen): Progress {
  const uncounted = firstScores(ownAttempts());
  const parts = chapters.map(({ nid, title }) => {
    const seen = seenIn(nid);
    const quizzes = uncounted.size ? listBelow(OBJECT_COURSE, nid, OBJECT_QUIZ).quiz : [];
    const scores = getCompletionQuiz(quizzes, uncounted);
    // A test that stands in two chapters counts for the first.
    for (const quiz of quizzes) uncounted.delete(quiz.nid);
    return { seen, scores, row: { nid, title, Vcount: seenShare(seen), TotalMarks: averageScore(scores) } };
  });
  return {
    ...sumSeen(parts.map(({ seen }) => seen)),
    scores: parts.flatMap(({ scores }) => scores),
    rows: parts.map(({ row }) => row),
  };
}

/** The scores of the tests among the quizzes; exercises don't count. */
function getCompletionQuiz(quizzes: readonly Quiz[], scores: ReadonlyMap<string, number>): number[] {
  return quizzes.filter(({ type }) => type === CERTIFICATE).flatMap(({ nid }) => scores.get(nid) ?? []);
}

function getCompletionBySubject(catid: string, groupid: string): Seen {
  const seen = new Set([...viewedByChapter(catid, groupid).values()].flatMap((viewed) => [...viewed]));
  return { seen: seen.size, total: resourceCount(catid, "", groupid) };
}

function resourceCount(catid: string, courseid: string, groupid: string): number {
  return countBelow([OBJECT_CHAPTER, OBJECT_VIDEO], catid, courseid, groupid);
}
