/*
 * Draws a question's options for the report, in the columns that its body asks for and with the
 * student's choice marked.
 */
import { asList } from "../../attempt/answer";
import type { Answered } from "../contract";
import { optionsReport } from "../options/report";
import { multichoiceBlankTypeQuestions } from "./columns";

export const mcqReport = ({ question, question_result }: Answered) =>
  optionsReport({
    columns: multichoiceBlankTypeQuestions(question),
    several: question.choice_multi,
    chosen: asList(question_result?.user_answer),
  });
