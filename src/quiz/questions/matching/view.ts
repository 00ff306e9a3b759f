/*
 * Asks a matching question by drop-downs that the page draws itself. The view holds the choices,
 * as row id to chosen id, and the one row that is open; each change of these is followed by a new
 * drawing. Scoring and review are left to the functions shared with the report.
 */
import { shuffleArray } from "../../../core/lists";
import type { MatchRow } from "../../../services/quiz/question";
import { asChoices, type Choices } from "../../attempt/answer";
import { question_table_match } from "./matching.templates";
import { MatchingBase } from "./matchingbase";
import { match_summary } from "./report";
import { scorePairs } from "./score";

export class MatchView extends MatchingBase<Choices> {
  protected answer = asChoices(this.stored);
  /**
   * Shuffled once for each view, so the entries keep their places when the rows are drawn again.
   */
  readonly #matchanswers = shuffleArray(this.localeQuestion.match);
  /** The row whose drop-down is open. */
  #open: MatchRow | undefined;

  protected emptyAnswer() {
    return {};
  }

  protected rightAnswer() {
    // A row's right answer bears the row's own id, so three rows give `{ 1: "1", 2: "2", 3: "3"
    // }`.
    return Object.fromEntries(this.localeQuestion.match.map(({ match_id }) => [match_id, match_id]));
  }

  protected checkUserCorrectAnswer() {
    // Scored against the question as asked, though the rows on screen come from `localeQuestion`;
    // the ids must therefore agree in both.
    return scorePairs(this.params.question, this.answer);
  }

  protected controls() {
    return question_table_match({
      rows: this.localeQuestion.match,
      matchanswers: this.#matchanswers,
      choices: this.answer,
      open: this.#open,
      toggle: (row) => this.#toggle(row),
      choose: (row, entry) => this.#choose(row, entry),
    });
  }

  protected review() {
    return match_summary(this.answered, this.isSurvey);
  }

  protected override setAnswer(answer: Choices): void {
    // Closed before the answer is passed on, so that a drawing which follows no longer shows the
    // list.
    this.#open = undefined;
    super.setAnswer(answer);
  }

  #toggle(row: MatchRow): void {
    this.#open = this.#open === row ? undefined : row;
    this.draw();
    // The list exists only after the drawing, and not at all if the row was just closed.
    this.element.querySelector(".match_options")?.scrollIntoView({ block: "nearest" });
  }

  #choose(row: MatchRow, entry: MatchRow): void {
    // The pressed entry disappears with its list, so the focus is first moved to the button that
    // opened it.
    this.element.querySelector<HTMLElement>('.match_option_choose[aria-expanded="true"]')?.focus();
    this.setAnswer({ ...this.answer, [row.match_id]: entry.match_id });
  }
}
