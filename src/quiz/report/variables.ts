import type { ReportParams } from "./params";

declare module "../../core/variables" {
  interface Variables {
    /** The attempt that the statistics and the analyses show. */
    quizreport: ReportParams;
  }
}
