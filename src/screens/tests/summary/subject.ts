/*
 * Shows the result in one subject and leads on to its chapters. The base class renders the common
 * sections and then calls showParts, which requests the chapter tags and combines them with the
 * filtered questions into shares. Each chapter is handed to the next screen with its figures, so
 * that screen needn't work them out again.
 */
import { nothing } from "lit-html";
import { DEFAULT_SUB_COLOR, SUBJECT_COLORS_MAP } from "../../../config/subjects";
import { CONTROLLER } from "../../../core/controller";
import { requireInternet } from "../../../shell/frame/online";
import { type SubjectEntry, summarychapters } from "./analyses.templates";
import { manageQuizChaptersData, type Strength } from "./figures";
import { ResultView, type Scope } from "./resultview";

/**
 * A subject missing from the colour map gets the default colour.
 */
export const colourOf = ({ nid }: SubjectEntry) => SUBJECT_COLORS_MAP[nid] ?? DEFAULT_SUB_COLOR;

/** The result in one subject, with its chapters. */
export class SubjectAnalysisView extends ResultView<[{ subject: SubjectEntry }]> {
  override getTitle(): string {
    return "Subject Analysis";
  }

  protected override scopeOf(): Scope {
    const [{ subject }] = this.params;
    return { subject, highlight: colourOf(subject), filter: { type: "subject", id: subject.nid } };
  }

  protected override showParts(): void {
    const [{ subject }] = this.params;
    // Without network requireInternet stops the step, and the student stays on this screen.
    const open = (chapter: Strength) =>
      requireInternet() && CONTROLLER.loadView("ChapterAnalysis", { subject, chapter });
    const retry = () => this.showParts();
    this.quiz.getChaptersForQuestions(
      this.report.nid,
      this.section("summaryparts", retry, (reply) => {
        // Works from the filtered questions, so tags in the reply for questions outside them have
        // no effect.
        const chapters = manageQuizChaptersData(this.filteredQuestions, reply);
        return chapters.length ? summarychapters(chapters, open) : nothing;
      }),
    );
  }

  protected override reopen(): void {
    CONTROLLER.loadView("SubjectAnalysis", ...this.params);
  }

  protected override leave(): void {
    CONTROLLER.loadView("TestSummary");
  }
}
