import type { Report } from "../params";
import type { ReportCounts } from "./marks";

const SCORE_WIDGET = "!percentage_score_widget";

/** What the text tells beside the report's own figures. */
interface Standing {
  /** The earlier attempts, and the allowed ones: those of a test collection while one of its tests runs. */
  attempts: number;
  takes: number;
  resultId: string;
}

/** The portal's text for a student who has passed, or failed. Without a pass mark nobody passes. */
export function getScoreCertifiedData({ perc }: ReportCounts, report: Report): string {
  const hasPassed = report.pass_rate !== "" && Number(perc) >= Number(report.pass_rate);
  return hasPassed ? report.pass_result_template : report.fail_result_template;
}

/** Fills in the template of the portal. The result is still markup from outside. */
export function replaceParamsinTemplate(
  text: string,
  counts: ReportCounts,
  report: Report,
  { attempts, takes, resultId }: Standing,
): string {
  const values = {
    "@user_attempt": takes ? Math.min(attempts + 1, takes) : attempts + 1,
    "@max_attempt": takes,
    "@percentage_score": counts.perc ?? "",
    "@pass_rate": Number(report.pass_rate),
    "@score": counts.user_correct,
    "@max_score": counts.total_score,
    "@total_questions": counts.total,
    "!certificate": "",
    "@quiz_nid": report.nid,
    "@result_id": resultId,
  };
  return Object.entries(values).reduce(
    (filled, [placeholder, value]) => filled.replaceAll(placeholder, () => escaped(String(value))),
    text.replace(SCORE_WIDGET, ""),
  );
}

/** A text decides whether the score shows beside it; without one, a quiz that repeats until right has none. */
export function hidesScoreWidget(text: string, report: Report): boolean {
  return text ? !text.includes(SCORE_WIDGET) : Boolean(report.repeat_until_correct);
}

const escaped = (value: string) => value.replace(/[&<>"']/g, (sign) => `&#${sign.charCodeAt(0)};`);
