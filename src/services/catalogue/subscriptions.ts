import { OBJECT_COURSE } from "../../config/constants";
import { CONTROLLER } from "../../core/controller";
import { readRecord } from "../../core/objectstore";
import { OBJECT_USER_ID } from "../../session/session";
import { Chapter } from "./records";

/** False only for a paid chapter that the student has bought neither with its subject nor by itself. */
export function isSubscribedChapter(catid: string, { nid, price }: Pick<Chapter, "nid" | "price">): boolean {
  const isBought = (subject: string) =>
    CONTROLLER.getService("Settings").getUserSubscriptions(OBJECT_USER_ID, subject, nid) !== undefined;
  return price !== "paid" || isBought(catid) || isBought("");
}

/** The same for a chapter of the subject that is open. */
export function checkCourseSubscribtion(courseid: string): boolean {
  const chapter = readRecord(OBJECT_COURSE, courseid, Chapter);
  return chapter !== undefined && isSubscribedChapter(CONTROLLER.getVariable("activecatid") ?? "", chapter);
}
