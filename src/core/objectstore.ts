import { type Json, type PathStep, parse, platform, type RecordList, stringify } from "../native";

/** The record, or nothing when the store lacks it. */
export function readRecord<T>(type: string, id: string | number): T | undefined {
  return parse<T>(platform.getObjectProperty(type, id, "content"));
}

export function saveRecord(type: string, id: string | number, record: unknown): void {
  platform.saveObject(type, id, "content", stringify(record));
}

export function allRecords<T>(type: string): T[] {
  return listed(type, platform.getObjectsOfType<T>(type));
}

/** The children in their order; with a group only those that belong to it too, in the group's order. */
export function childrenOf<T>(type: string, id: string, childType: string, groupid = ""): T[] {
  if (!groupid) return listed(childType, platform.getRelatedObjects<T>(type, id, childType));
  const filter = [{ object_type: "group" as const, object_id: groupid, relation_object_type: childType }];
  return listed(childType, platform.getRelatedObjectsFilter<T>(type, id, childType, stringify(filter)));
}

/** How many records lie at the end of a path of types, in the group or, without one, in all. */
export function countAlong(type: string, id: string, path: readonly string[], groupid = ""): number {
  const steps: PathStep[] = path.map((object_type) => ({ object_type }));
  return platform.getRelationObjectCount(groupid, type, id, stringify(steps));
}

function listed<T>(type: string, text: Json<RecordList<T>>): T[] {
  return parse<RecordList<T>>(text)?.[type] ?? [];
}
