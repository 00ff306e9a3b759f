import { convertSecondsToHHMMSS, getResultsTime } from "../../../core/time/dates";
import type { ReportParams } from "../params";
import { countOutcomes, getTimeTaken } from "./marks";

export interface Statistics {
  attempted: number;
  unattempted: number;
  time_taken: string;
  /** When the report card comes, while the test is still open; when the analysis comes. */
  quiz_close_date?: string;
  show_results?: string;
}

/** What a student may know while the results are held back: nothing of right and wrong. `now` is in seconds. */
export function statisticsOf(
  { report, show_results = report.show_results }: ReportParams,
  now: number,
): Statistics {
  const { correct, wrong, skip } = countOutcomes(report.questions);
  return {
    attempted: correct + wrong,
    unattempted: skip,
    time_taken: convertSecondsToHHMMSS(getTimeTaken(report.questions)),
    quiz_close_date: report.quiz_close >= now ? getResultsTime(report.quiz_close) : undefined,
    show_results: show_results ? getResultsTime(show_results) : undefined,
  };
}
