import type { Json } from "./json";

export type Id = string | number;

/** Records by the name of their type: `{"chapter": [...]}`. */
export type RecordList<T> = Record<string, T[]>;

/** One step of a path of types, from the starting record downwards. */
export interface PathStep {
  object_type: string;
  object_id?: Id;
}

export interface RelationFilter {
  object_type: "group";
  object_id: Id;
  relation_object_type: string;
}

/** Records that a count leaves out. */
export interface Exclusion {
  filetype: string;
  type: string;
}

export interface SearchResult<T> {
  search?: T[];
}

/** Records of JSON text by type and id, with ordered links between them. */
export interface Store {
  /** "" when there is no such record. */
  getObjectProperty<T>(type: string, id: Id, property: "content"): Json<T>;
  /** Finds a record whatever its type. */
  getObjectByID<T>(id: Id): Json<T>;
  getObjectsOfType<T>(type: string): Json<RecordList<T>>;
  saveObject<T>(type: string, id: Id, property: "content", record: Json<T>): void;
  removeObject(type: string, id: Id): void;

  /** `order` counts from 1. */
  addRelation(type: string, id: Id, childType: string, childId: Id, order?: number): void;
  /** Unlinks that child or, without its id, all children of that type. */
  removeRelation(type: string, id: Id, childType: string, childId?: Id): void;
  removeRelationOfType(type: string, id: Id, childType: string): void;

  getRelatedObjects<T>(type: string, id: Id, childType: string): Json<RecordList<T>>;
  /** The children that are linked to the filter's group too, in the group's order. */
  getRelatedObjectsFilter<T>(
    type: string,
    id: Id,
    childType: string,
    filter: Json<RelationFilter[]>,
  ): Json<RecordList<T>>;
  getRelationsOfType(type: string, id: Id, childType: string): Json<number[]>;
  /** The other way round: the parents of that type. */
  getObjectFromRelations(type: string, id: Id, parentType: string): Json<RecordList<{ objectid: string }>>;
  /**
   * Counts the records at the end of the path. `groups` and `id` take one id or several in double quotes, joined
   * by commas; an empty `groups` means all.
   */
  getRelationObjectCount(
    groups: string,
    type: string,
    id: Id,
    path: Json<PathStep[]>,
    exclusion?: Json<Exclusion[]>,
  ): number;

  searchObject<T>(
    text: string,
    type: string,
    limit: number,
    page: number,
    userId: string,
    groupId: string,
    parentType: string,
    parentId: string,
    path: Json<PathStep[]>,
    unused: "",
  ): Json<SearchResult<T>>;
}
