import type { MatchRow, Question } from "../../../services/quiz/question";
import type { Choices } from "../../attempt/answer";
import type { Score } from "../../attempt/score";
import { chosenFor, scoreMatching } from "../matching/score";

/** The rows stand in their right order, so each place is matched with the item that was put there. */
export function scoreSequence(question: Question, order: readonly MatchRow[] = []): Score {
  const choices = settled(question.match, order).map((item, place) => [
    question.match[place].match_id,
    item.match_id,
  ]);
  return scoreMatching(question, Object.fromEntries(choices));
}

/** Nobody can tell items apart that read the same: where one of them belongs, any of them is the right one. */
function settled(rows: readonly MatchRow[], order: readonly MatchRow[]): MatchRow[] {
  const own = order.map((item, place) => (item.question === rows[place].question ? rows[place] : undefined));
  const others = order.filter((item) => !own.includes(item));
  const take = (text: string) =>
    others.splice(
      others.findIndex(({ question }) => question === text),
      1,
    )[0];
  return order.map((item, place) => own[place] ?? take(item.question));
}

/** The order of a stored answer; none unless it places every item. */
export function storedOrder(items: readonly MatchRow[], choices: Choices): MatchRow[] | undefined {
  const order = new Set(items.flatMap((place) => chosenFor(items, place, choices) ?? []));
  return order.size === items.length ? [...order] : undefined;
}
