import { closeQuizViewing } from "../session/viewing";
import type { Report } from "./params";
import type { ReportCounts } from "./rules/marks";

/** Marks the quiz as seen in its chapter. One that must be passed waits for that. */
export function noteCompletion({ content_status, pass_rate }: Report, { perc }: ReportCounts): void {
  if (!content_status || Number.parseFloat(perc) >= Number(pass_rate)) closeQuizViewing();
}
