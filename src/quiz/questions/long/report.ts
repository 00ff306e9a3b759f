import { asText } from "../../attempt/answer";
import type { Answered } from "../contract";
import { comparison, typed, userLine } from "../frame/verdict";

export const longAnswerReport = ({ question_result: result }: Answered) =>
  comparison(userLine(typed(asText(result?.user_answer)), result && "wrong"));
