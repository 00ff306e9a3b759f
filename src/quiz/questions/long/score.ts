import { NO_MARKS, type Score } from "../../attempt/score";

/** The device never judges a long answer; a person marks it later. */
export function scoreLongAnswer(written: string): Score {
  const user_answer = written.trim();
  return { questiontype: "long_answer", user_answer, answer_charlength: user_answer.length, ...NO_MARKS };
}
