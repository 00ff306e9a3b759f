import { getTestDuration, getTestTime } from "../../../core/time/dates";
import type { Quiz } from "../../../services/catalogue/quiz";
import type { TestState } from "../../../services/quiz/collection";

export type Action = "start" | "buy" | "report" | "paper";

/** What a student may do with a test. */
export interface Offer {
  action?: Action;
  download: boolean;
  syllabus: boolean;
}

export const isFree = ({ price }: Quiz) => price === "Free";

/** `isUnfinished` looks whether the device holds answers that were never handed in. Only a missed test asks for it. */
export function offerOf(
  test: Quiz,
  state: TestState,
  isSubscribed: boolean,
  isUnfinished: () => boolean,
): Offer {
  const isOwned = isSubscribed || isFree(test);
  const syllabus = test.description !== "";
  switch (state) {
    case "active":
      return { action: isOwned ? "start" : "buy", download: isOwned, syllabus };
    case "upcoming":
      return { download: isOwned, syllabus };
    case "attempted":
      return { action: "report", download: false, syllabus: false };
    case "missed": {
      if (!isOwned) return { action: "buy", download: false, syllabus: false };
      const mayStart = test.attempt_expired_quiz || isUnfinished();
      return { action: mayStart ? "start" : "paper", download: mayStart, syllabus: false };
    }
  }
}

/** A test's dates and subjects in words. The record itself keeps its figures. */
export function formatQuizDetails(test: Quiz, subjects: readonly { tid: string; title: string }[]) {
  return {
    valid_till: test.quiz_always || !test.quiz_close ? "Open" : getTestTime(test.quiz_close),
    start_date: getTestTime(test.quiz_open),
    duration: getTestDuration(test.time_limit),
    subjectstitles: test.subject
      .flatMap((tid) => subjects.find((subject) => subject.tid === tid)?.title ?? [])
      .join(" , "),
  };
}
