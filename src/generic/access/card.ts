/*
 * Decides whether a chapter is missing from the inserted memory card, and words the request for
 * the right one. Both answers come from the "Toc" service.
 */
import { refuse } from "../../core/dialogs";
import { hasId } from "../../core/lists";
import { readRecord } from "../../core/objectstore";
import { Subject } from "../../services/catalogue/records";
import { hasSeveralCards } from "../../services/content/toc";
import { OBJECT_CATEGORY } from "../config/constants";
import { MISSING_CARD } from "../config/messages";
import { CONTROLLER } from "../controller";

/** Whether the learner has several memory cards, and the inserted one lacks the chapter. */
export function isOffInsertedCard(catid: string, courseid: string): boolean {
  if (!hasSeveralCards()) return false;
  const contents = CONTROLLER.getService("Toc").getChaptersOfSdCard() || {};
  // The card's contents are keyed by the subject's title. An unknown subject or a title without a
  // list gives an empty list, so the chapter counts as missing.
  return !hasId(contents[readRecord(OBJECT_CATEGORY, catid, Subject)?.title ?? ""] ?? [], courseid);
}

export function askForCard(courseid: string): false {
  return refuse(MISSING_CARD(CONTROLLER.getService("Toc").getTocSdCardInfo(courseid)));
}
