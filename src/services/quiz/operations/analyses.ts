import { ERROR_MESSAGE, INTERNET_ERROR } from "../../../config/messages";
import { makeHttpPostCall, type Query, type Reply } from "../../../core/portal";
import type { Shape } from "../../../core/shape";
import { platform } from "../../../native";
import { reportAccessDenied } from "../../../session/denial";
import { dataOrRefusal, dual, get } from "../../calls";
import {
  Breakdown,
  Comparison,
  Levels,
  LevelTable,
  Performance,
  pending,
  QuestionChapters,
  QuestionFigures,
  ScoreCard,
  TopicRows,
} from "../analysis";

/** An analysis of a test, narrowed by a subject's taxonomy id and a chapter's nid where they are given. */
function testAnalysis<T>(name: string, shape: Shape<T>) {
  return dual((quiznid: string, subject?: string | false, chapter?: string | false) => {
    const query = { quiznid, subject_id: subject || undefined, chapter_id: chapter || undefined };
    return ask(`/api/get/test_collection/${name}`, query, shape);
  });
}

export const getScoreCardInfo = testAnalysis("scorecard", ScoreCard);
export const getPerformanceAnalysisInfo = testAnalysis("comparisonchart", Performance);
export const getDifficultyAnalysisInfo = testAnalysis("levelwisereport", Levels);

export const getChaptersForQuestions = dual((nid: string) =>
  ask("/api/getchaptersfromquizquestion", { nid }, QuestionChapters),
);

/** An analysis of one attempt; with "" the portal picks it. */
function attemptAnalysis<T>(name: string, shape: Shape<T>) {
  return dual((quiznid: string, resultid: string) =>
    ask(`/api/test_collection/result/${name}`, { quiznid, resultid: resultid || undefined }, (value) => {
      const quiz = shape(value);
      return quiz && { quiz };
    }),
  );
}

export const getQuizzesComparisonChart = attemptAnalysis("comparisonchart", Comparison);
export const getTopicWiseReport = attemptAnalysis("topicwisereport", TopicRows);
export const getLevelWiseReport = attemptAnalysis("levelwisereport", LevelTable);
export const getQuizzesAccuracyManagementChart = attemptAnalysis("accuracymanagement", Breakdown);
export const getQuizzesTimeManagementChart = attemptAnalysis("timemanagement", Breakdown);

/** False when the student was signed out. */
export function getAttemptedQuizzesScorecard(quiznid: string, resultid: string) {
  const result = attemptAnalysis("scorecard", ScoreCard)(quiznid, resultid);
  return result === 401 || result === 403 ? reportAccessDenied() : result;
}

/** False when the student was signed out. */
export function getQuestionsResultData(quiznid: string, resultid: string, group: string) {
  if (!platform.getNetworkState()) return INTERNET_ERROR;
  const query = { quiznid, resultid: resultid || undefined, group };
  const result = read(makeHttpPostCall("/api/test_collection/result/questionslist", query), QuestionFigures);
  if (result === 403) return reportAccessDenied();
  if (result === 401) return ERROR_MESSAGE;
  return Array.isArray(result) ? { result_data: result } : result;
}

function ask<T>(path: string, query: Query, shape: Shape<T>) {
  return get(path, query, undefined, (reply) => read(reply, shape));
}

/** The status decides the shape of the data. The portal writes an empty object as `[]`. */
function read<T>({ status, data }: Reply<unknown>, shape: Shape<T>) {
  if (status === 201) return pending(data);
  const isEmpty = Array.isArray(data) && !data.length;
  return dataOrRefusal({ status, data: data === undefined ? undefined : shape(isEmpty ? {} : data) });
}
