import { settings } from "../../config/settings";
import { LEARN_MORE_CATID } from "../../config/subjects";
import { hasId } from "../../core/lists";
import { dictionary, id, list, record, type Shaped, text } from "../../core/shape";

/** What a card holds, by subject title; test collections are under "test_collection". */
export type CardContents = Shaped<typeof CardContents>;
export const CardContents = dictionary(list(record({ nid: id })));

/** The card of each chapter and test collection, by nid. */
export const ProductTable = dictionary(record({ sdcard: text }));

export interface CardQuestion {
  /** The table of the inserted card; missing without a valid one. */
  contents: CardContents | undefined;
  /** The label of the chapter's card; false when the product names none, "" when the product has no table. */
  card: string | false;
  subject: { nid: string; title: string };
  courseid: string;
  /** The student signs in with a roll number. */
  hasRollNumber: boolean;
  /** The student would have to buy it first. Asked last. */
  isLocked: () => boolean;
}

/** Whether the inserted memory card lets a chapter open, and if not, what stands against it. */
export function askCard(question: CardQuestion): "open" | "invalid" | "locked" | { insert: string } {
  const { contents, card, subject, courseid, isLocked } = question;
  if (!contents || card === "") return "invalid";
  if (!card) return comesWithoutCard(question) ? "open" : "invalid";
  if (!hasId(contents[subject.title] ?? [], courseid)) return { insert: card };
  return isLocked() ? "locked" : "open";
}

/** These two subjects are on no card. */
export function comesWithoutCard({ subject, hasRollNumber }: CardQuestion): boolean {
  return subject.nid === LEARN_MORE_CATID || (hasRollNumber && subject.nid === settings.PYP_NID);
}
