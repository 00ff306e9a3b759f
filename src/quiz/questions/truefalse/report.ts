import { asList } from "../answer";
import type { Answered } from "../contract";
import { optionsReport } from "../options/report";
import { trueAndFalse } from "./options";

export const truefalseReport = ({ question, question_result }: Answered) =>
  optionsReport({ ...trueAndFalse(question), chosen: asList(question_result?.user_answer) });
