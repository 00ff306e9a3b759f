/*
 * Works out what a group's first memory card holds: two tables of contents as JSON, and the
 * version of each file. It walks the first half of each subject's chapters down through the course
 * tree.
 */
import { subjectsOfGroup, type Tree, typesBelow } from "./course";

/** The first of a group's two memory cards. It holds the first half of each subject, the second card the rest. */
export function memoryCard(groupNid: string) {
  const onCard: Record<string, { nid: string }[]> = {};
  const cardOf: Record<string, { sdcard: string }> = {};
  const versions: Record<string, string> = {};

  const addFiles = (type: string, tree: Tree) => {
    // A video's id goes before the date of change; a node with neither gets no entry, but its
    // children are still visited.
    const version = tree.youtube_id ?? tree.changed;
    if (version) versions[tree.nid] = String(version);
    for (const below of typesBelow[type] ?? [])
      for (const child of (tree[below] ?? []) as Tree[]) addFiles(below, child);
  };

  for (const subject of subjectsOfGroup(groupNid)) {
    const chapters = subject.chapter as Tree[];
    // slice drops the fraction, so of five chapters two are on this card and three on the second.
    const first = chapters.slice(0, chapters.length / 2);
    onCard[subject.title] = first.map(({ nid }) => ({ nid }));
    // This table covers the chapters of both cards, unlike the other one and the versions.
    for (const chapter of chapters) cardOf[chapter.nid] = { sdcard: first.includes(chapter) ? "1" : "2" };
    for (const chapter of first) addFiles("chapter", chapter);
  }
  return {
    tables: { "content.toc": JSON.stringify(onCard), "product.toc": JSON.stringify(cardOf) },
    versions,
  };
}
