import { MAIN_PREMIUM_GROUPS } from "../../../config/groups";
import { settings } from "../../../config/settings";

/** A row of a chooser. The `nid` of a course of two groups is theirs, joined by a comma. */
export interface ClassEntry {
  nid: string;
  title: string;
}

const FIXED_NAMES = new Map([
  ["class viii", "Class VIII Full Course"],
  ["class ix", "Class IX Full Course"],
  ["class xii aipmt(medical)-english", "NEET - English Crash (Classes XI & XII)"],
  ["class xii aipmt(medical)-hindi", "NEET - Hindi Crash (Classes XI & XII)"],
  ["class xii jee(main&adv)-english", "JEE - English Crash (Classes XI & XII)"],
  ["class xii jee(main&adv)-hindi", "JEE - Hindi Crash (Classes XI & XII)"],
]);

/** A group's title as students know it: the class, and the last word for the stream. */
export function classTitle(title: string): string {
  const words = title.trim().split(/\s+/);
  const stream = settings.SHOW_COMPLETE_GROUP_TITLE ? [] : words.slice(2).slice(-1);
  const short = [...words.slice(0, 2), ...stream]
    .join(" ")
    .replace(/foundation/gi, "")
    .trim();
  const key = short.toLowerCase();
  return key.includes("class x 2015") ? "Class X Full Course" : (FIXED_NAMES.get(key) ?? short);
}

/** Puts one entry in front in the place of each premium pair that is there whole. */
export function checkMainCourseGroups(entries: ClassEntry[]): ClassEntry[] {
  let merged = entries;
  for (const kind of new Set(MAIN_PREMIUM_GROUPS.map((group) => group.class))) {
    const pair = MAIN_PREMIUM_GROUPS.filter((group) => group.class === kind).map(({ nid }) => nid);
    if (!pair.every((wanted) => entries.some(({ nid }) => nid === wanted))) continue;
    const title = `${kind === "jee" ? "JEE" : "NEET"} Full Course (Classes XI & XII)`;
    merged = [{ nid: pair.join(","), title }, ...merged.filter(({ nid }) => !pair.includes(nid))];
  }
  return merged;
}
