import type { Alternative } from "../../../services/quiz/question";
import { OptionsView } from "../options/optionsview";
import { trueAndFalse } from "./options";
import { scoreTruefalse } from "./score";

export class TruefalseView extends OptionsView {
  protected get layout() {
    return trueAndFalse(this.params.question);
  }

  protected checkUserCorrectAnswer() {
    return scoreTruefalse(this.params.question, this.answer);
  }

  protected surveyVerdict(option: Alternative) {
    return option.score_if_chosen ? ("correct" as const) : undefined;
  }
}
