/*
 * Builds the report screens' data from the exam that counts as taken by everyone. Its attempt
 * comes from a register of its own and is merged with the quiz and its questions into one report,
 * while the figures of the analysis screens come from the portal's routes, called directly. Most
 * of this runs at load, so a missing exam fails the import and not just one screen.
 */
import type { Shape } from "../../src/core/shape";
import type { ReportParams } from "../../src/quiz/report/params";
import { mergeAttempt } from "../../src/quiz/report/rules/merge";
import type { reportScreens } from "../../src/quiz/report/screens";
import { Quiz } from "../../src/services/catalogue/quiz";
import {
  Breakdown,
  Comparison,
  LevelTable,
  QuestionFigures,
  TopicRows,
} from "../../src/services/quiz/analysis";
import { Attempt } from "../../src/services/quiz/attempt";
import { updateQuestionLocale, updateQuizLocale } from "../../src/services/quiz/languages";
import { Question } from "../../src/services/quiz/question";
import { findQuiz } from "../content/collections";
import { questionsOfQuiz } from "../content/course";
import { heldBack } from "../content/papers";
import type { Request } from "../portal/routes";
import { analysisRoutes } from "../portal/tests/analyses";
import { Register } from "../portal/tests/register";
import { TEST_ATTEMPTED } from "./places";
import type { Samples } from "./sample";

/**
 * Starts empty and nothing is added here, so each attempt it returns is the computed sample.
 */
const register = new Register([], Date.now);

/** The exam that every student has taken, with those of its fields changed. */
export function sampleResult(fields: object = {}): ReportParams {
  const sent = findQuiz(TEST_ATTEMPTED, Date.now());
  // An empty user id is enough, because the sample is made for whoever asks.
  const sitting = register.lastFinished("", TEST_ATTEMPTED);
  if (!sent || !sitting) throw new Error("The sample exam is missing");
  // Spread into the attempt below, this array becomes the keys "0", "1" and so on, each holding
  // one question_result, next to the answers by question id.
  const answers = Object.values(sitting.answers).map((question_result) => ({ question_result }));
  // A question that gives null or undefined is dropped, since flatMap flattens the empty array
  // away.
  const questions = updateQuestionLocale(
    questionsOfQuiz(sent).flatMap((question) => Question(question) ?? []),
  );
  const quiz = updateQuizLocale(Quiz({ ...sent, ...fields }) as Quiz);
  return { report: mergeAttempt(quiz, questions, Attempt({ ...sitting, ...answers })) };
}

function analysis<T>(name: string, shape: Shape<T>): T {
  const route = analysisRoutes(register, Date.now)[`/api/test_collection/result/${name}`];
  // The route's reply is a pair of status and body, and only the body is used. The request carries
  // nothing but the query, which is why it needs the cast.
  const [, data] = route({ query: { quiznid: TEST_ATTEMPTED } } as unknown as Request);
  return shape(data) as T;
}

/**
 * Made once and shared by several samples; only UserStatistics gets a report of its own, with
 * changed fields.
 */
const quizreport = sampleResult();
const from = "TestSummaryHub";

export const reports = {
  Report: { from: "Course", params: [quizreport] },
  Summary: { from: "Course", params: [{ ...quizreport, mode: "all" }] },
  UserStatistics: { variables: { quizreport: sampleResult(heldBack(Date.now())) } },
  TestSummaryHub: { variables: { quizreport } },
  QuestionList: {
    from,
    params: [quizreport],
    variables: { QuestionListReport: { result_data: analysis("questionslist", QuestionFigures) } },
  },
  Accuracy: { from, params: [{ quiz: analysis("accuracymanagement", Breakdown) }] },
  TimeManagement: { from, params: [{ quiz: analysis("timemanagement", Breakdown) }] },
  ComparisonChart: { from, params: [{ quiz: analysis("comparisonchart", Comparison) }] },
  TopicWiseReport: { from, params: [{ quiz: analysis("topicwisereport", TopicRows) }] },
  LevelWiseReport: { from, params: [{ quiz: analysis("levelwisereport", LevelTable) }] },
} satisfies Samples<typeof reportScreens>;
