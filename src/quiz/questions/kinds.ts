import type { TemplateResult } from "lit-html";
import type { Question } from "../../services/quiz/question";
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

interface Kind {
  View: new (params: QuestionParams) => QuestionTypeView & { renderContent(): void };
  /** Of a kind that isn't known, a report shows only the text. */
  report?(answered: Answered): TemplateResult;
}

export function kindOf({ type, match_type }: Question): Kind {
  switch (type) {
    case "truefalse":
      return { View: TruefalseView, report: truefalseReport };
    case "short_answer":
      return { View: ShortAnswerView, report: shortAnswerReport };
    case "long_answer":
      return { View: LongAnswerView, report: longAnswerReport };
    case "matching":
      if (match_type === "sequence") return { View: SequenceView, report: sequenceReport };
      if (match_type === "matrix") return { View: MatrixView, report: matrix_summary };
      return { View: MatchView, report: match_summary };
    case "multichoice":
      return { View: McqView, report: mcqReport };
    default:
      return { View: McqView };
  }
}
