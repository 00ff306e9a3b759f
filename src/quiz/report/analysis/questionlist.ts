import { CONTROLLER } from "../../../core/controller";
import { variantOf } from "../../questions/language";
import type { ReportParams } from "../params";
import { outcomeOf } from "../rules/marks";
import { AnalysisView } from "./frame";
import { questionlist } from "./questionlist.templates";

/** Each question of an attempt beside what the portal knows of it. */
export class QuestionListView extends AnalysisView<[ReportParams]> {
  protected override subtitle = "Question list";
  /** While one question's solution takes the place of the list. */
  #showList: (() => void) | undefined;

  protected override renderContent(params: ReportParams): void {
    this.#showList = undefined;
    const { questions, language } = params.report;
    const hasChoice = language.length > 1;
    const active = hasChoice ? CONTROLLER.getVariable("activeQuizLanguage") || language[0] : "";
    const figures = CONTROLLER.getVariable("QuestionListReport")?.result_data ?? [];
    this.draw(
      questionlist({
        rows: questions.map((question) => ({
          nid: question.nid,
          body: variantOf(question, active).body,
          outcome: outcomeOf(question),
          figures: figures.find(({ nid }) => nid === question.nid),
        })),
        languages: hasChoice ? CONTROLLER.getService("Quiz").getQuestionLocaleInfo(language, active) : [],
        choose: (tid) => {
          CONTROLLER.setVariable("activeQuizLanguage", tid);
          this.render(params);
        },
        answer: (nid) => this.showAnswer(params, nid),
      }),
    );
  }

  override onBack(): void {
    if (this.#showList) this.#showList();
    else super.onBack();
  }

  private showAnswer(params: ReportParams, nid: string): void {
    CONTROLLER.loadChildView(
      "Summary",
      this.reply((review) => {
        const filter = { type: "chapter" as const, questions: [nid] };
        review.render({ report: params.report, mode: "all", filter, parentView: "QuestionList" });
        this.#showList = () => {
          this.render(params);
          document.getElementById(`question_title_${nid}`)?.scrollIntoView({ block: "center" });
        };
      }),
    );
  }
}
