import { CONTROLLER } from "../../../core/controller";
import { isPending } from "../../../services/quiz/analysis";
import { openWayBack } from "../../../shell/frame/back/wayback";
import { requireInternet } from "../../../shell/frame/online";
import { type SubjectEntry, summarysubjects } from "./analyses.templates";
import { percentage } from "./figures";
import { ResultView, type Scope } from "./resultview";

/** The result of a whole test, with its subjects. */
export class TestSummaryView extends ResultView {
  protected override scopeOf(): Scope {
    return { highlight: "#6973cd" };
  }

  protected override showParts(): void {
    const { questions, subject: tids } = this.report;
    // A question names its subjects by nid, a test by taxonomy id.
    const asked = new Set(questions.flatMap(({ subject }) => subject));
    const known = CONTROLLER.getService("Category").getAllCategories().subject;
    const subjects = tids.flatMap(
      (tid) => known.find((each) => each.tid === tid && asked.has(each.nid)) ?? [],
    );
    if (!subjects.length) return;
    const open = (subject: SubjectEntry) =>
      requireInternet() && CONTROLLER.loadView("SubjectAnalysis", { subject });
    this.fill("summaryparts", summarysubjects(subjects, open));
    for (const subject of subjects) this.showShare(subject);
  }

  protected override reopen(): void {
    CONTROLLER.loadView("TestSummary");
  }

  protected override leave(): void {
    openWayBack("test");
  }

  /** Only the portal knows which of the optional questions count. Without its answer the subject shows no share. */
  private showShare({ nid, tid }: SubjectEntry): void {
    this.quiz.getScoreCardInfo(
      this.report.nid,
      tid,
      false,
      this.reply((card) => {
        if (typeof card !== "object" || isPending(card)) return;
        const share = percentage(card.user_score, card.max_score);
        if (share !== undefined) this.fill(`subject_share_${nid}`, `${share}%`);
      }),
    );
  }
}
