import { readRecord } from "../../core/objectstore";
import type { Place } from "../../core/origin";
import { storedProducts } from "../../services/account/products";
import { Chapter } from "../../services/catalogue/records";
import { goByProducts } from "../../shell/student/product";
import { OBJECT_COURSE } from "../config/constants";
import { CONTROLLER } from "../controller";
import { productsOf } from "./grouprule";
import { groupWith } from "./groups";

export * from "../../shell/student/product";

/** Here the open group decides how its content comes. A list of all groups also leads to chapters that it lacks. */
export function setUserProductType(testSeries = false): void {
  goByGroup(groupOf(CONTROLLER.place.courseid), testSeries);
}

/** While this runs, what was bought for that group has the say. */
export function asInGroup<Answer>(groupid: string, ask: () => Answer): Answer {
  goByGroup(groupid);
  try {
    return ask();
  } finally {
    setUserProductType();
  }
}

/** The same for the group of a chapter. */
export const asInChapter = <Answer>(courseid: string, ask: () => Answer) => asInGroup(groupOf(courseid), ask);

/** What opens in a chapter goes by that one's group, wherever the learner comes from. */
export function openInChapter(courseid: string, open: () => boolean): boolean {
  const groupid = groupOf(courseid);
  const isOpen = asInGroup(groupid, open);
  if (isOpen) goByGroup(groupid);
  return isOpen;
}

/** The learner goes on in a group or a chapter that may not be the open one. */
export function enterGroup(place: Partial<Place>): void {
  CONTROLLER.enter(place);
  setUserProductType();
}

function goByGroup(groupid: string, testSeries = false): void {
  goByProducts(productsOf(groupid, storedProducts()), testSeries);
}

function groupOf(courseid: string): string {
  const chapter = courseid ? readRecord(OBJECT_COURSE, courseid, Chapter) : undefined;
  return chapter ? groupWith(chapter) : CONTROLLER.place.groupid;
}
