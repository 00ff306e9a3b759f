import { OBJECT_CATEGORY, OBJECT_GROUP, OBJECT_VIDEO_INDEX } from "../../config/constants";
import { settings } from "../../config/settings";
import { saveRecord } from "../../core/objectstore";
import { id, list, record, type Shaped } from "../../core/shape";
import { platform } from "../../native";
import { resetAllCachedConstants } from "./cache";
import type { Group } from "./records";

/** A record as the portal's catalogue holds it: those below it hang in lists under the names of their types. */
export type Tree = Shaped<typeof Tree>;
export const Tree = record({ nid: id });

const typesBelow = (): Record<string, string[]> => ({
  subject: ["chapter"],
  chapter: ["topic", "book", "quiz"],
  topic: ["content", "supportdocs"],
  content: settings.VIDEO_INDEX_ENABLED ? [OBJECT_VIDEO_INDEX] : [],
});
const typesOfGroup = ["subject", "chapter", "topic", "content", "book", "quiz"];

export function saveGroup(group: Group): void {
  const short = { ...group, description: undefined, parent: undefined };
  saveRecord(OBJECT_GROUP, group.nid, settings.LIMIT_BOOTSTRAP ? short : group);
}

/** Keeps a group's subjects with all below them, each linked to its parent and the group in the portal's order. */
export function saveCatalogue(groupid: string, subjects: Tree[]): void {
  const places: Record<string, number> = {};
  const below = typesBelow();

  const save = (type: string, trees: Tree[], parent?: { type: string; nid: string }) => {
    for (const [index, tree] of trees.entries()) {
      if (parent) platform.addRelation(parent.type, parent.nid, type, tree.nid, index + 1);
      if (typesOfGroup.includes(type)) {
        places[type] = (places[type] ?? 0) + 1;
        platform.addRelation(OBJECT_GROUP, groupid, type, tree.nid, places[type]);
      }
      const kept: Record<string, unknown> = { ...tree };
      for (const childType of below[type] ?? []) {
        const children = list(Tree)(kept[childType]) ?? [];
        save(childType, children, { type, nid: tree.nid });
        kept[childType] = children.map(({ nid }) => nid);
      }
      saveRecord(type, tree.nid, kept);
    }
  };
  save(OBJECT_CATEGORY, subjects);
  resetAllCachedConstants();
}
