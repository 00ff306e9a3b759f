import type { Question } from "../../../services/quiz/question";
import { columnMarker } from "../frame/markup";
import type { Column } from "../options/options.templates";

/** The options, shared out among the columns that the body asks for; the earlier columns take the odd ones. */
export function multichoiceBlankTypeQuestions({ body, alternatives }: Question): Column[] {
  const marker = columnMarker(body);
  if (!marker) return [{ option_data: alternatives }];
  const count = Math.min(marker.count, alternatives.length);
  const start = (column: number) => Math.ceil((column * alternatives.length) / count);
  return Array.from({ length: count }, (_, column) => ({
    option_header: `${marker.title}${column + 1}`,
    option_data: alternatives.slice(start(column), start(column + 1)),
  }));
}
