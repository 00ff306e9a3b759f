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

/** A course that stands first counts alone. A product that names no subjects covers them all. */
export function coveredSubjects(
  subjects: Subject[],
  products: Pick<Product, "type" | "subject">[],
): Subject[] {
  if (!products.length) return subjects;
  const counted = products[0]?.type.includes("course") ? products.slice(0, 1) : products;
  return subjects.filter(({ nid }) => counted.some(({ subject }) => subject?.includes(nid) ?? true));
}

/** The first of each id, in their order. */
export function eachOnce<T extends { nid: string }>(records: T[]): T[] {
  const met = new Set<string>();
  return records.filter(({ nid }) => !met.has(nid) && met.add(nid));
}
