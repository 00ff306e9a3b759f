import type { Answered } from "../contract";
import { match_summary } from "../matching/report";

/** Each place is compared like a pair whose right answer is the item itself. */
export function sequenceReport({ question, ...answered }: Answered, isSurvey = false) {
  const match = question.match.map((row) => ({ ...row, answer: row.question }));
  return match_summary({ ...answered, question: { ...question, match } }, isSurvey);
}
