/*
 * Shows the stored long answer as plain text, with a verdict sign once it is judged.
 */
import { asText } from "../../attempt/answer";
import type { Answered } from "../contract";
import { comparison, judged, typed, userLine } from "../frame/verdict";

export const longAnswerReport = (answered: Answered) =>
  comparison(userLine(typed(asText(answered.question_result?.user_answer)), judged(answered)));
