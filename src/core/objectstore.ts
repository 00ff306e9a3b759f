import { type PathStep, parse, platform, type RecordList, stringify } from "../native";
import { fromJson, list, type Shape } from "./shape";

/** The record, or nothing when the store lacks it or it has the wrong shape. */
export function readRecord<T>(type: string, id: string | number, shape: Shape<T>): T | undefined {
  return fromJson(platform.getObjectProperty(type, id, "content"), shape);
}

/** The same, whatever its type. */
export function findRecord<T>(id: string, shape: Shape<T>): T | undefined {
  return fromJson(platform.getObjectByID(id), shape);
}

export function saveRecord(type: string, id: string | number, record: unknown): void {
  platform.saveObject(type, id, "content", stringify(record));
}

export function allRecords<T>(type: string, shape: Shape<T>): T[] {
  return listed(type, platform.getObjectsOfType(type), shape);
}

/** The children in their order; with a group only those that belong to it too, in the group's order. */
export function childrenOf<T>(
  type: string,
  id: string,
  childType: string,
  shape: Shape<T>,
  groupid = "",
): T[] {
  if (!groupid) return listed(childType, platform.getRelatedObjects(type, id, childType), shape);
  const filter = [{ object_type: "group" as const, object_id: groupid, relation_object_type: childType }];
  return listed(childType, platform.getRelatedObjectsFilter(type, id, childType, stringify(filter)), shape);
}

/** How many records lie at the end of a path of types, in the group or, without one, in all. */
export function countAlong(type: string, id: string, path: readonly string[], groupid = ""): number {
  const steps: PathStep[] = path.map((object_type) => ({ object_type }));
  return platform.getRelationObjectCount(groupid, type, id, stringify(steps));
}

function listed<T>(type: string, json: string, shape: Shape<T>): T[] {
  return list(shape)(parse<RecordList<unknown>>(json)?.[type]) ?? [];
}
