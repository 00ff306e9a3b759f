import { OBJECT_COURSE } from "../../config/constants";
import { ERROR_MESSAGE } from "../../config/messages";
import { CONTROLLER } from "../../core/controller";
import { corvane_dialog_show } from "../../core/dialogs";
import { prepareMathJax } from "../../core/markup/mathjax";
import { readRecord } from "../../core/objectstore";
import { Chapter } from "../../services/catalogue/records";
import { hasSeveralCards } from "../../services/content/toc";
import { testsOfChapter } from "../../services/progress/progress";
import type { Attempt } from "../../services/quiz/attempt";
import { checkSdCardCompatibility } from "../../shell/access/memorycard";
import { MavrinView } from "../../shell/frame/mavrinview";
import { requireInternet } from "../../shell/frame/online";
import { hideFooter } from "../../shell/places/footer";
import { dashboardquizitem } from "../../widgets/charts/quizscores";
import { reportOnEarlier } from "./earlier";
import type { ReportParams } from "./params";

/** How the student did in the tests of one chapter. The report of an attempt is drawn in its place. */
export class DashBoardQuizView extends MavrinView<[courseid: string]> {
  protected readonly noTests: string = "No certificate quiz under this chapter";
  readonly #catid = CONTROLLER.place.catid;
  #courseid = "";
  #dashboardParams: ReportParams | undefined;

  override getTitle(): string {
    return "Quiz Summary";
  }

  protected override getHeader() {
    return { search: false, rightMenu: false as const };
  }

  protected override renderContent(courseid: string): void {
    this.#courseid = courseid;
    CONTROLLER.enter({ catid: this.#catid, courseid });
    const list = dashboardquizitem({
      chap_title: readRecord(OBJECT_COURSE, courseid, Chapter)?.title ?? "",
      certificate: testsOfChapter(courseid),
      none: this.noTests,
      review: (attempt) => this.mayReview() && this.showQuiz(attempt),
      life: this.life,
    });
    this.renderTemplate(list, "content_wrapper");
    hideFooter();
    prepareMathJax();
  }

  /** Leads from the answers to the report, from there to the list, and out. */
  override onBack(): void {
    const params = this.#dashboardParams;
    if (params && document.getElementById("swipe_wrapper")) return this.showReport(params);
    if (params) return CONTROLLER.loadView("DashBoardQuiz", this.#courseid);
    CONTROLLER.loadView("DashBoardChapter", this.#catid);
  }

  /** The attempts used up. With a count, the report tells when none is left. */
  protected countAttempts(_quizid: string): number | undefined {
    return undefined;
  }

  private mayReview(): boolean {
    return hasSeveralCards()
      ? checkSdCardCompatibility(this.#courseid, this.#catid, "", "")
      : requireInternet();
  }

  private showQuiz(attempt: Attempt): void {
    const test = CONTROLLER.getService("Quiz").getQuiz(attempt.nid);
    if (typeof test !== "object") return corvane_dialog_show(test === "error" ? ERROR_MESSAGE : test);
    const questions = CONTROLLER.getService("Quiz").getQuestionsForQuiz(test.nid, test.changed);
    if (typeof questions !== "object") return corvane_dialog_show(questions || ERROR_MESSAGE);
    const report = reportOnEarlier(test, questions.question, attempt);
    this.#dashboardParams = { report, mode: "all", attempts: this.countAttempts(test.nid) };
    this.showReport(this.#dashboardParams);
  }

  private showReport(params: ReportParams): void {
    // The review has its buttons there.
    const footer = document.getElementById("footer_wrapper");
    footer?.replaceChildren();
    footer?.classList.remove("hidden");
    CONTROLLER.loadChildView(
      "Report",
      this.reply((report) => report.renderCertificateReport(params)),
    );
  }
}
