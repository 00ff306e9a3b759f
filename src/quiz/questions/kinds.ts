/*
 * Ties each kind of question to the class that asks it and the function that reports it, so that
 * callers need no case distinction of their own. The table is typed by `Kind`, so a kind without
 * an entry doesn't compile. A question of unknown kind is still asked, with the multiple choice
 * view, but has no report.
 */
import type { TemplateResult } from "lit-html";
import type { Kind } from "../../services/quiz/question";
import type { Answered, QuestionParams, QuestionTypeView } from "./contract";
import { longAnswerReport } from "./long/report";
import { LongAnswerView } from "./long/view";
import { match_summary } from "./matching/report";
import { MatchView } from "./matching/view";
import { matrix_summary } from "./matrix/report";
import { MatrixView } from "./matrix/view";
import { mcqReport } from "./mcq/report";
import { McqView } from "./mcq/view";
import { sequenceReport } from "./sequence/report";
import { SequenceView } from "./sequence/view";
import { shortAnswerReport } from "./short/report";
import { ShortAnswerView } from "./short/view";
import { truefalseReport } from "./truefalse/report";
import { TruefalseView } from "./truefalse/view";

interface Widget {
  /**
   * `renderContent` is required here on top of the public view type, because `showQuestion` calls
   * it straight after construction.
   */
  View: new (params: QuestionParams) => QuestionTypeView & { renderContent(): void };
  /** Missing for a kind that isn't known: a report then shows only the text. */
  report?(answered: Answered): TemplateResult;
}

/** How each kind of question is asked and reported. */
export const widgets: Record<Kind, Widget> = {
  multichoice: { View: McqView, report: mcqReport },
  truefalse: { View: TruefalseView, report: truefalseReport },
  pairs: { View: MatchView, report: match_summary },
  sequence: { View: SequenceView, report: sequenceReport },
  matrix: { View: MatrixView, report: matrix_summary },
  short_answer: { View: ShortAnswerView, report: shortAnswerReport },
  long_answer: { View: LongAnswerView, report: longAnswerReport },
  unknown: { View: McqView },
};
