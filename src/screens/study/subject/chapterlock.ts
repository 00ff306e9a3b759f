import { CONTROLLER } from "../../../core/controller";
import { hasId } from "../../../core/lists";
import type { Chapter, Subject } from "../../../services/catalogue/records";
import { isSubscribedChapter } from "../../../services/catalogue/subscriptions";
import { type CardQuestion, comesWithoutCard } from "../../../services/content/cardrule";
import { hasSeveralCards, readCardFile } from "../../../services/content/toc";
import { hasRollNumber } from "../../../session/session";

/** A chapter must be bought, or its memory card inserted: then the student reads which. */
export type Lock = "unsubscribed" | { message: string };

/**
 * What keeps a subject's chapters shut; nothing for one that opens. Only products whose content is spread over
 * several memory cards have such chapters.
 */
export function chapterLocks(subject: Subject): (chapter: Chapter) => Lock | undefined {
  if (!hasSeveralCards()) return () => undefined;
  const toc = CONTROLLER.getService("Toc");
  const contents = toc.getChaptersOfSdCard();
  const productTable = readCardFile("product.toc");
  return (chapter) =>
    lockOf({
      contents,
      card: toc.getTocSdCardInfo(chapter.nid, productTable),
      subject,
      courseid: chapter.nid,
      hasRollNumber: hasRollNumber(),
      isLocked: () => !isSubscribedChapter(subject.nid, chapter),
    });
}

/** Unlike a single lecture, a chapter that is on no card opens without one: its list can be read. */
export function lockOf(question: CardQuestion): Lock | undefined {
  const { contents, card, subject, courseid, isLocked } = question;
  if (!contents) return { message: cardMessage(card) };
  if (card === false && comesWithoutCard(question)) return undefined;
  if (isLocked()) return "unsubscribed";
  if (card === false || hasId(contents[subject.title] ?? [], courseid)) return undefined;
  return { message: cardMessage(card) };
}

function cardMessage(card: string | false): string {
  if (card === false) return "Please insert valid SD card and try again";
  return card ? `Please insert SD card ${card} to view this.` : "Please insert SD card and try again";
}
