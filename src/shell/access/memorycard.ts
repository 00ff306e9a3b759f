import { OBJECT_CATEGORY, OBJECT_COURSE } from "../../config/constants";
import { IMPROPER_SDCARD_STATUS } from "../../config/messages";
import { CONTROLLER } from "../../core/controller";
import { corvane_dialog_show } from "../../core/dialogs";
import { readRecord } from "../../core/objectstore";
import { Chapter, Resource, Subject } from "../../services/catalogue/records";
import { isSubscribedChapter } from "../../services/catalogue/subscriptions";
import { askCard } from "../../services/content/cardrule";
import { hasSeveralCards } from "../../services/content/toc";
import { hasRollNumber } from "../../session/session";
import { showUserSubscriptionError } from "./subscription";

/**
 * Whether the inserted memory card lets a chapter, or one item of it, open; if not, the student has been told why.
 * Only products whose content is spread over several cards ask for one.
 */
export function checkSdCardCompatibility(
  courseid: string,
  catid: string,
  itemid: string,
  type: string,
): boolean {
  if (!hasSeveralCards()) return true;
  const toc = CONTROLLER.getService("Toc");
  const answer = askCard({
    contents: toc.getChaptersOfSdCard(),
    card: toc.getTocSdCardInfo(courseid),
    subject: readRecord(OBJECT_CATEGORY, catid, Subject) ?? { nid: catid, title: "" },
    courseid,
    hasRollNumber: hasRollNumber(),
    isLocked: () => isLocked(courseid, catid, itemid, type),
  });
  if (answer === "open") return true;

  if (answer === "locked") showUserSubscriptionError();
  else if (answer === "invalid") corvane_dialog_show(IMPROPER_SDCARD_STATUS);
  else corvane_dialog_show(`Please insert SD card ${answer.insert}`);
  return false;
}

/** A free item opens also in a chapter that must be bought. */
function isLocked(courseid: string, catid: string, itemid: string, type: string): boolean {
  const chapter = readRecord(OBJECT_COURSE, courseid, Chapter);
  const isFree = itemid !== "" && readRecord(type, itemid, Resource)?.price !== "paid";
  return !isFree && chapter !== undefined && !isSubscribedChapter(catid, chapter);
}
