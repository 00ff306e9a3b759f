/*
 * Lets the student pair rows with answers through drop-downs or bring items into order, then shows
 * the right answers beside the student's own. The type of the question decides the layout, after
 * its rows have been shuffled. A later step changes the order, the choices or the open row and
 * draws the whole form again from these fields. Both layouts end in the same summary, for which a
 * sequence is first turned into pairs.
 */
import { shuffleArray } from "../../../core/lists";
import { asChoices, type Choices } from "../../../quiz/attempt/answer";
import { question_table_match } from "../../../quiz/questions/matching/matching.templates";
import { initDragDrop } from "../../../quiz/questions/sequence/dragdrop";
import { moved } from "../../../quiz/questions/sequence/order";
import { scoreSequence } from "../../../quiz/questions/sequence/score";
import { put_in_sequence } from "../../../quiz/questions/sequence/sequence.templates";
import type { MatchRow } from "../../../services/quiz/question";
import { BreakManager } from "../manager";
import { match_summary_break, questionForm } from "./questions.templates";
import { BreakQuestionView } from "./questionview";

/** Pairs to match, or items to put in order. */
export class MatchBreakView extends BreakQuestionView {
  /** The order in which the answers are offered; of a sequence, the student's own. */
  #matchanswers: MatchRow[] = [];
  /**
   * From the match_id of a row to that of the row whose answer was chosen for it. A sequence
   * doesn't use it.
   */
  #choices: Choices = {};
  /** The row whose drop-down is open. */
  #open: MatchRow | undefined;

  protected ask(): void {
    const { match, match_type } = this.question;
    this.#matchanswers = shuffleArray(match);
    if (match_type === "matching" || match_type === "") return this.drawPairs();
    if (match_type !== "sequence") return BreakManager.currentBreak?.fail();
    this.drawSequence();
    // The list exists only once it is drawn. Dragging is set up here because drawSequence() runs
    // again after each move and would set it up anew.
    const list = this.area.querySelector<HTMLElement>("#sortable");
    if (list) initDragDrop(list, (from, to) => this.move(from, to));
  }

  private drawPairs(): void {
    const rows = this.question.match;
    const pairs = question_table_match({
      rows,
      matchanswers: this.#matchanswers,
      choices: this.#choices,
      open: this.#open,
      toggle: (row) => this.toggle(row),
      choose: (row, { match_id }) => {
        this.#choices[row.match_id] = match_id;
        // Has to come before toggle(), which closes the row: afterwards no expanded element is
        // left to take the focus.
        this.area.querySelector<HTMLElement>('[aria-expanded="true"]')?.focus();
        this.toggle(row);
      },
    });
    const submit = () => this.drawResult(match_summary_break(rows, this.#choices));
    this.draw(questionForm("Q1", this.question, pairs, submit));
  }

  private toggle(row: MatchRow): void {
    // At most one row is open: with the second open, toggling the third closes the second, and
    // toggling the third again closes that too.
    this.#open = this.#open === row ? undefined : row;
    this.drawPairs();
    this.area.querySelector(".match_options")?.scrollIntoView({ block: "nearest" });
  }

  private drawSequence(): void {
    const list = put_in_sequence(this.#matchanswers, (from, to) => this.move(from, to));
    this.draw(questionForm("Q1 .", this.question, list, () => this.submitSequence()));
  }

  private move(from: number, to: number): void {
    // An element that changes its place loses the focus.
    const focused = this.area.querySelector<HTMLElement>(":focus");
    this.#matchanswers = moved(this.#matchanswers, from, to);
    this.drawSequence();
    focused?.focus();
  }

  /** Each place is compared like a pair whose right answer is the item itself. */
  private submitSequence(): void {
    // The summary tells a right answer by the identity of the row, so it must look up and compare
    // within this one array of copies, not in question.match.
    const places = this.question.match.map((row) => ({ ...row, answer: row.question }));
    const { user_answer } = scoreSequence(this.question, this.#matchanswers);
    this.drawResult(match_summary_break(places, asChoices(user_answer)));
  }
}
