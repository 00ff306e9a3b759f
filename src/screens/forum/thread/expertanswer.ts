/*
 * Lists the answers it is handed, or a notice if there are none, and goes back to the screen that
 * opened it. It does no filtering: the caller picks the answers and names itself in view.
 */
import { html } from "lit-html";
import { EXPERTANSWER_TITLE } from "../../../config/forum";
import { CONTROLLER } from "../../../core/controller";
import { notice } from "../../../core/markup/notice";
import type { ForumComment } from "../../../services/forum/records";
import { postBody } from "../../../widgets/forum/body";
import { AskanExpertView } from "../forumview";
import { forumState, type ListPlace } from "../state";

interface ExpertAnswers extends ListPlace {
  expertanswers: ForumComment[];
  /** The screen that has opened them. */
  view: "Comments" | "ForumTopics";
}

const expertanswers = (answers: ForumComment[]) => html`
  <div class="page narrow">
    ${answers.map(({ body }) => html`<article class="card">${postBody(body, "answer")}</article>`)}
    ${answers.length ? "" : notice("ask", "No expert has answered yet.")}
  </div>`;

/** The experts' answers to a question, without the other students' comments. */
export class ExpertAnswerView extends AskanExpertView<[ExpertAnswers]> {
  /**
   * Kept for onBack, which gets no arguments but has to know where the answers were opened from.
   */
  #params: ExpertAnswers | undefined;

  override render(params: ExpertAnswers): void {
    this.#params = params;
    super.render(params);
  }

  override getTitle(): string {
    return EXPERTANSWER_TITLE;
  }

  protected override renderContent(params: ExpertAnswers): void {
    this.show(expertanswers(params.expertanswers));
  }

  override onBack(): void {
    // False when the list opened the answers, undefined when no question is stored. Both lead to
    // the list, which gets the params back and with them its mode and filter.
    const question = this.#params?.view === "Comments" && forumState.QUESTIONS_WITH_DATA;
    this.leave(() => {
      if (question) CONTROLLER.loadView("Comments", question);
      else CONTROLLER.loadView("ForumTopics", this.#params);
    });
  }
}
