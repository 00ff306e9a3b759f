import { shortTitle } from "../../services/catalogue/grouptitles";
import type { Group, Product, Subject } from "../../services/catalogue/records";
import { settings } from "../config/settings";

/** Class XII makes way for the second group, unless that is one too or the device doesn't hold it. */
export function isSecondFirst(first?: Group, second?: Group): boolean {
  const isTwelfth = ({ title }: Group) => /Class (XII|12)/.test(title);
  return !!first && !!second && isTwelfth(first) && !isTwelfth(second);
}

export function displayTitle(group: Group): string {
  if (!settings.SHOW_GROUP_DISPLAY_NAME) return shortTitle(group);
  const { title, display_name } = group;
  if (settings.PROJECT_TITLE !== "Barnovel") return display_name || shortTitle(group);
  const [first = "", second = ""] = settings.PROGRAMME_CODES;
  return title.toLowerCase().includes(first.toLowerCase()) ? first.toUpperCase() : second;
}

/** What was bought for a group, then what names none. For one that no product names, all of them count. */
export function productsOf(groupid: string, products: Product[]): Product[] {
  const own = products.filter(({ groups }) => groups.includes(groupid));
  return own.length ? [...own, ...products.filter(({ groups }) => !groups.length)] : products;
}

/** Where a course stands first, only courses count. A product that names no subjects covers them all. */
export function coveredSubjects(
  subjects: Subject[],
  products: Pick<Product, "type" | "subject">[],
): Subject[] {
  const [first] = products;
  if (!first) return subjects;
  const isCourse = ({ type }: Pick<Product, "type">) => type.includes("course");
  const counted = isCourse(first) ? products.filter(isCourse) : products;
  return subjects.filter(({ nid }) => counted.some(({ subject }) => subject?.includes(nid) ?? true));
}

/** The first of each id, in their order. */
export function eachOnce<T extends { nid: string }>(records: T[]): T[] {
  const met = new Set<string>();
  return records.filter(({ nid }) => !met.has(nid) && met.add(nid));
}
