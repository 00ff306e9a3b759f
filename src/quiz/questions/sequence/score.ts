import type { MatchRow, Question } from "../../../services/quiz/question";
import type { Choices } from "../../attempt/answer";
import type { Score } from "../../attempt/score";
import { chosenFor, scoreMatching } from "../matching/score";

/** The rows stand in their right order, so each place is matched with the item that was put there. */
export function scoreSequence(question: Question, order: readonly MatchRow[] = []): Score {
  const choices = order.map((item, place) => [question.match[place].match_id, item.match_id]);
  return scoreMatching(question, Object.fromEntries(choices));
}

/** The order of a stored answer; none unless it places every item. */
export function storedOrder(items: readonly MatchRow[], choices: Choices): MatchRow[] | undefined {
  const order = new Set(items.flatMap((place) => chosenFor(items, place, choices) ?? []));
  return order.size === items.length ? [...order] : undefined;
}
