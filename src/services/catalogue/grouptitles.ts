import type { Group } from "./records";

const wordsOf = ({ title }: Group) => title.trim().split(/\s+/);

/** "Class XII" of a group's long title. */
export const shortTitle = (group: Group) => wordsOf(group).slice(0, 2).join(" ");

const streamOf = (group: Group) => wordsOf(group).slice(2).at(-1);

/** A group's name in a choice among several. Two of one name keep their last word, or else their whole title. */
export function titleAmong(groups: readonly Group[], group: Group, nameOf = shortTitle): string {
  const name = nameOf(group);
  const twins = groups.filter((other) => other.nid !== group.nid && nameOf(other) === name);
  if (!twins.length) return name;
  const stream = streamOf(group);
  return stream && twins.every((twin) => streamOf(twin) !== stream) ? `${name} ${stream}` : group.title;
}
