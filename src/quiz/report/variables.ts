import type { QuestionFigures } from "../../services/quiz/analysis";
import type { ReportParams } from "./params";
import type { DatedScoreCard } from "./rules/scorecard";

declare module "../../core/variables" {
  interface Variables {
    /** The attempt that the statistics and the analyses show. */
    quizreport: ReportParams;
    ScoreCardReport: DatedScoreCard;
    QuestionListReport: { result_data: QuestionFigures };
    /** The key under which the menu of the analyses was opened. */
    summaryHub: "TestSummary" | "TestSummaryHub";
    /** A review lies over the analyses. */
    solutionview: Flag;
  }
}
