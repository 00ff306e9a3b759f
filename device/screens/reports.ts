import { mergeAttempt } from "../../src/quiz/report/merge";
import type { reportScreens } from "../../src/quiz/report/screens";
import { Quiz } from "../../src/services/quiz/quiz";
import { QUIZ } from "./places";
import type { Samples } from "./sample";

const quizreport = { report: mergeAttempt(Quiz({ nid: QUIZ }) as Quiz, []) };

export const reports = {
  Report: { from: "Course", params: [quizreport], shows: false },
  Summary: { from: "Course", params: [quizreport], shows: false },
  UserStatistics: { from: "Course", variables: { quizreport }, shows: false },
} satisfies Samples<typeof reportScreens>;
