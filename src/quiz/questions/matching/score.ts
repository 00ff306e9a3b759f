import type { MatchRow, Question } from "../../../services/quiz/question";
import { type Choices, isEmptyAnswer, NO_CHOICE } from "../../attempt/answer";
import {
  allOrNothing,
  type Marks,
  NO_MARKS,
  partialMarks,
  penalty,
  type Score,
  whole,
} from "../../attempt/score";
import type { Verdict } from "../frame/verdict";

const isRight = ({ match_id }: MatchRow, choices: Choices) => choices[match_id] === match_id;

/** Where two rows have the same answer, either is right for both: a row that is given it is given its own. */
export function scorePairs(question: Question, choices: Choices): Score {
  const own = (row: MatchRow) =>
    chosenFor(question.match, row, choices)?.answer === row.answer ? row.match_id : choices[row.match_id];
  return scoreMatching(question, Object.fromEntries(question.match.map((row) => [row.match_id, own(row)])));
}

/** A row is right when it is given its own id. */
export function scoreMatching(question: Question, choices: Choices): Score {
  const ids = question.match.map(({ match_id }) => match_id);
  const user_answer = Object.fromEntries(
    ids.map((id) => [id, ids.includes(choices[id]) ? choices[id] : NO_CHOICE]),
  );
  return { questiontype: "matching", answer: ids, user_answer, ...marks(question, user_answer) };
}

function marks(question: Question, choices: Choices): Marks {
  if (isEmptyAnswer(choices)) return NO_MARKS;
  const right = question.match.filter((row) => isRight(row, choices)).length;
  const allRight = right === question.match.length;
  if (question.choice_boolean) return allOrNothing(question, choices, allRight);

  const points = right * whole(question.partial_positive_score || 1);
  if (points >= 0) return partialMarks(question, points, allRight);
  return whole(question.negative_score) ? penalty(question) : partialMarks(question, points);
}

/** A row left open is wrong only where it spoils the whole answer. */
export function rowStatus(question: Question, row: MatchRow, choices: Choices): Verdict | undefined {
  if (isRight(row, choices)) return "correct";
  const isOpen = (choices[row.match_id] ?? NO_CHOICE) === NO_CHOICE;
  return isOpen && (!question.choice_boolean || isEmptyAnswer(choices)) ? undefined : "wrong";
}

export const chosenFor = (rows: readonly MatchRow[], row: MatchRow, choices: Choices) =>
  rows.find(({ match_id }) => match_id === choices[row.match_id]);
