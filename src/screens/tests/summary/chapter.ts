/*
 * Shows the result for the questions of one chapter, which arrives as a parameter with its share
 * and topics worked out. The base class renders the common sections and calls back here for the
 * scope, the topics and the navigation. No request is made for the topics, as the chapter brings
 * them along.
 */
import { CONTROLLER } from "../../../core/controller";
import { type SubjectEntry, summarychapters } from "./analyses.templates";
import type { Strength } from "./figures";
import { ResultView, type Scope } from "./resultview";
import { colourOf } from "./subject";

/** The result in one chapter, with its topics. */
export class ChapterAnalysisView extends ResultView<[{ subject: SubjectEntry; chapter: Strength }]> {
  override getTitle(): string {
    return "Chapter Analysis";
  }

  protected override scopeOf(): Scope {
    const [{ subject, chapter }] = this.params;
    return {
      subject,
      chapter,
      highlight: colourOf(subject),
      filter: { type: "chapter", questions: chapter.questions },
    };
  }

  protected override showParts(): void {
    const { topics } = this.params[0].chapter;
    // Without topics the section stays unfilled, and topics are listed without a handler to open
    // them.
    if (topics.length) this.fill("summaryparts", summarychapters(topics));
  }

  protected override reopen(): void {
    CONTROLLER.loadView("ChapterAnalysis", ...this.params);
  }

  protected override leave(): void {
    CONTROLLER.loadView("SubjectAnalysis", { subject: this.params[0].subject });
  }
}
