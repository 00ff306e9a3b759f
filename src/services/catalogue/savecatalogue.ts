import { OBJECT_CATEGORY, OBJECT_GROUP } from "../../config/constants";
import { settings } from "../../config/settings";
import { saveRecord } from "../../core/objectstore";
import { platform } from "../../native";
import { resetAllCachedConstants } from "./cache";
import type { Group } from "./records";

/** A record as the portal's catalogue holds it: those below it hang in lists under the names of their types. */
export interface Tree {
  nid: string;
  [field: string]: unknown;
}

const typesBelow: Record<string, string[]> = {
  subject: ["chapter"],
  chapter: ["topic", "book", "quiz"],
  topic: ["content", "supportdocs"],
};
const typesOfGroup = ["subject", "chapter", "topic", "content", "book", "quiz"];

export function saveGroup(group: Group): void {
  const short = { ...group, description: undefined, parent: undefined };
  saveRecord(OBJECT_GROUP, group.nid, settings.LIMIT_BOOTSTRAP ? short : group);
}

/** Keeps a group's subjects with all below them, each linked to its parent and the group in the portal's order. */
export function saveCatalogue(groupid: string, subjects: Tree[]): void {
  const places: Record<string, number> = {};

  const save = (type: string, trees: Tree[], parent?: { type: string; nid: string }) => {
    for (const [index, tree] of trees.entries()) {
      if (parent) platform.addRelation(parent.type, parent.nid, type, tree.nid, index + 1);
      if (typesOfGroup.includes(type)) {
        places[type] = (places[type] ?? 0) + 1;
        platform.addRelation(OBJECT_GROUP, groupid, type, tree.nid, places[type]);
      }
      const record = { ...tree };
      for (const childType of typesBelow[type] ?? []) {
        const children = (tree[childType] ?? []) as Tree[];
        save(childType, children, { type, nid: tree.nid });
        record[childType] = children.map(({ nid }) => nid);
      }
      saveRecord(type, tree.nid, record);
    }
  };
  // The portal's list may hold entries that are no subjects.
  const real = subjects.filter(({ nid }) => nid);
  save(OBJECT_CATEGORY, real);
  resetAllCachedConstants();
}
