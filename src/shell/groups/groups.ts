import { OBJECT_CATEGORY, OBJECT_GROUP } from "../../config/constants";
import { CONTROLLER } from "../../core/controller";
import { readRecord } from "../../core/objectstore";
import { storedProducts } from "../../services/account/products";
import { chapterCount, listBelow } from "../../services/catalogue/catalogue";
import { titleAmong } from "../../services/catalogue/grouptitles";
import { Group, type ListOf, type Product, type Subject } from "../../services/catalogue/records";
import { chosenGroup } from "../../session/chosengroup";
import { OBJECT_USER_GROUPS } from "../../session/session";
import { orderGroups } from "./grouprule";

/** A group as the tabs above a list name it. */
interface GroupTab extends Group {
  /** The title in full. */
  groupname: string;
  /** The title in capitals. */
  grouptitle: string;
}

/** The groups of the class that the student has chosen; without a choice, all of the student's groups. */
export function getChoosenGroups(): string[] {
  const chosen = CONTROLLER.getVariable("chosenClass") || chosenGroup();
  return chosen ? chosen.split(",") : OBJECT_USER_GROUPS;
}

/** The groups in the order in which screens offer them. */
export function orderUserGroups(groupids: readonly string[]): string[] {
  const groups = groupids.map((nid) => readRecord(OBJECT_GROUP, nid, Group) ?? { nid, title: "" });
  return orderGroups(groups).map(({ nid }) => nid);
}

/** The group's subjects that the student has bought, as far as they have chapters. */
export function getSubjectsWithChapters(groupid: string): Subject[] {
  return getUserProductCategories(groupid).subject.filter(({ nid }) => chapterCount(nid, groupid) > 0);
}

/** The group's subjects that the student has bought; all of them for a student without products. */
function getUserProductCategories(groupid: string): ListOf<"subject"> {
  const { subject } = listBelow(OBJECT_GROUP, groupid, OBJECT_CATEGORY);
  const products = storedProducts();
  return { subject: products.length ? boughtSubjects(subject, products, groupid) : subject };
}

/** A course counts before the test series that came with it. A product that names no subjects covers the group. */
function boughtSubjects(subjects: Subject[], products: Product[], groupid: string): Subject[] {
  const own = products.filter(({ groups }) => groups.includes(groupid));
  const courses = own.filter(({ type }) => type.includes("course"));
  const counted = courses.length ? courses : own;
  return subjects.filter(({ nid }) => counted.some(({ subject }) => subject?.includes(nid) ?? true));
}

/** The groups as tabs; one that has no record on the device is left out. */
export function getGroupInfo(groupids: readonly string[]): GroupTab[] {
  const groups = groupids.flatMap((nid) => readRecord(OBJECT_GROUP, nid, Group) ?? []);
  return groups.map((group) => {
    const title = titleAmong(groups, group);
    return { ...group, groupname: group.title, title, grouptitle: title.toUpperCase() };
  });
}
