/*
 * Joins the grid's parts into a view: a tick goes through `toggled` into `setAnswer`, and scoring
 * and review read the answer from there. The grid is drawn from `localeQuestion` but scored
 * against `params.question`, so both need the same match ids.
 */
import { asList, toggled } from "../../attempt/answer";
import { MatchingBase } from "../matching/matchingbase";
import { gridOf } from "./grid";
import { question_table_matrix } from "./matrix.templates";
import { matrix_summary } from "./report";
import { scoreMatrix } from "./score";

/** Its answer is the ticked cells. */
export class MatrixView extends MatchingBase<string[]> {
  /**
   * Field initialisers run once the base constructor has returned, so `stored` must be readable by
   * then.
   */
  protected answer = asList(this.stored);

  protected emptyAnswer() {
    return [];
  }

  protected rightAnswer() {
    return this.params.question.matrix_answers;
  }

  protected checkUserCorrectAnswer() {
    return scoreMatrix(this.params.question, this.answer);
  }

  protected controls() {
    return question_table_matrix({
      ...gridOf(this.localeQuestion),
      ticked: this.answer,
      toggle: (cell) => this.setAnswer(toggled(this.answer, cell)),
    });
  }

  protected review() {
    return matrix_summary(this.answered);
  }
}
