import { asList } from "../../attempt/answer";
import type { Answered } from "../contract";
import { judgeAll } from "../options/judge";
import { optionsReport } from "../options/report";
import { trueAndFalse } from "./options";

/** Only the right one of the two is marked. */
export const truefalseReport = ({ question, question_result }: Answered) =>
  optionsReport({
    ...trueAndFalse(question),
    chosen: asList(question_result?.user_answer),
    judge: judgeAll([]),
  });
