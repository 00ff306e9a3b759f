/*
 * Keeps records and links on two shelves and answers questions from indexes held in memory. The
 * constructor rebuilds the indexes from the shelves, so whatever saves, links or removes has to
 * change both sides, or the next page would see something else. A question starts at named
 * records, goes along their links, and mostly ends in #list, which joins the stored texts into one
 * reply. Links may point to records that are not there; #list and the count pass over them.
 */
import type {
  Exclusion,
  Id,
  PathStep,
  RecordList,
  RelationFilter,
  SearchResult,
  Store,
} from "../../src/native";
import { type Json, parse, stringify } from "../../src/native/json";
import { Shelf } from "./shelf";

/**
 * Records as JSON texts by type and id, with ordered links between them.
 * Every question follows the links of the records that it names; none reads the whole store.
 */
export class ObjectStore implements Store {
  readonly #records: Shelf;
  /**
   * The key names both ends and the text is the place: "subject/10/chapter/21" holds "1".
   */
  readonly #relations: Shelf;
  readonly #idsByType = new Map<string, Set<string>>();
  /**
   * Ordered children by "type/id/childType", such as "subject/10/chapter".
   */
  readonly #children = new Map<string, Links>();
  /**
   * The way back, by "childType/childId/type": "chapter/21/subject" holds the id "10".
   */
  readonly #parents = new Map<string, Set<string>>();

  constructor(storage?: Storage) {
    this.#records = new Shelf("record", storage);
    this.#relations = new Shelf("relation", storage);
    for (const key of this.#records.keys()) this.#index(key);
    // The key is split at its slashes, so a type or id in a link must not contain one. The stored
    // places restore the order, whatever order the storage lists its keys in.
    for (const [key, order] of this.#relations) {
      const [type = "", id = "", childType = "", childId = ""] = key.split("/");
      this.#link(type, id, childType, childId, Number(order));
    }
  }

  clear() {
    for (const part of [this.#records, this.#relations, this.#idsByType, this.#children, this.#parents])
      part.clear();
  }

  getObjectProperty<T>(type: string, id: Id): Json<T> {
    return this.#records.get(`${type}/${id}`) ?? "";
  }

  getObjectByID<T>(id: Id): Json<T> {
    // An id alone may exist under several types; the type that was indexed first wins.
    const type = [...this.#idsByType.keys()].find((name) => this.#records.has(`${name}/${id}`));
    return type === undefined ? "" : this.getObjectProperty(type, id);
  }

  getObjectsOfType<T>(type: string): Json<RecordList<T>> {
    const ids = this.#idsByType.get(type);
    // The set can be empty after removals, and that gives the same answer as a type never seen.
    return ids?.size ? this.#list(type, type, [...ids]) : "";
  }

  saveObject<T>(type: string, id: Id, _property: "content", record: Json<T>) {
    this.#records.set(`${type}/${id}`, record);
    this.#index(`${type}/${id}`);
  }

  removeObject(type: string, id: Id) {
    this.#records.delete(`${type}/${id}`);
    this.#idsByType.get(type)?.delete(String(id));
  }

  addRelation(type: string, id: Id, childType: string, childId: Id, order?: number) {
    // Linking comes first because it settles the place when no order is given. That number is what
    // gets stored, so a reload keeps the order.
    const place = this.#link(type, id, childType, String(childId), order);
    this.#relations.set([type, id, childType, childId].join("/"), String(place));
  }

  removeRelation(type: string, id: Id, childType: string, childId?: Id) {
    const links = this.#linksOf(type, id, childType);
    // Without a child id all links of this type go. ids() returns a new array, so deleting inside
    // the loop does not disturb it.
    for (const child of childId === undefined ? links.ids() : [String(childId)]) {
      links.delete(child);
      this.#parents.get([childType, child, type].join("/"))?.delete(String(id));
      this.#relations.delete([type, id, childType, child].join("/"));
    }
  }

  removeRelationOfType(type: string, id: Id, childType: string) {
    this.removeRelation(type, id, childType);
  }

  getRelatedObjects<T>(type: string, id: Id, childType: string): Json<RecordList<T>> {
    return this.#list(childType, childType, this.#linksOf(type, id, childType).ids());
  }

  getRelatedObjectsFilter<T>(
    type: string,
    id: Id,
    childType: string,
    filter: Json<RelationFilter[]>,
  ): Json<RecordList<T>> {
    let ids = this.#linksOf(type, id, childType).ids();
    for (const { object_type, object_id } of parse(filter) ?? []) {
      // Each filter narrows the ids and puts them in its own order, so the last one used decides:
      // [21, 20] through a group that lists 20 before 21 becomes [20, 21]. An empty id skips the
      // filter.
      if (object_id) ids = this.#linksOf(object_type, object_id, childType).pick(ids);
    }
    return this.#list(childType, childType, ids);
  }

  getRelationsOfType(type: string, id: Id, childType: string): Json<number[]> {
    return stringify(this.#linksOf(type, id, childType).ids().map(Number));
  }

  getObjectFromRelations(type: string, id: Id, parentType: string): Json<RecordList<{ objectid: string }>> {
    const ids = this.#parents.get([type, id, parentType].join("/")) ?? [];
    return stringify({ [parentType]: [...ids].map((objectid) => ({ objectid })) });
  }

  getRelationObjectCount(
    groups: string,
    type: string,
    id: Id,
    path: Json<PathStep[]>,
    exclusion: Json<Exclusion[]> = "",
  ) {
    const steps = parse(path) ?? [];
    // With no steps the start records themselves are counted.
    const target = steps.at(-1)?.object_type ?? type;
    const limits = idList(groups).map((group) => this.#linksOf("group", group, target));
    const excluded = parse(exclusion) ?? [];
    // A record counts if it is stored, belongs to at least one of the groups, and is not excluded.
    // No groups means no limit.
    return this.#follow(type, idList(id), steps).filter(
      (reached) =>
        this.#records.has(`${target}/${reached}`) &&
        (!limits.length || limits.some((links) => links.has(reached))) &&
        !this.isExcluded(target, reached, excluded),
    ).length;
  }

  isExcluded(type: string, id: Id, exclusions: Exclusion[]) {
    if (!exclusions.length) return false;
    const record = parse(this.getObjectProperty<Exclusion>(type, id));
    // Both fields have to match the same exclusion; a pdf of another type stays.
    return exclusions.some(({ filetype, type }) => record?.filetype === filetype && record.type === type);
  }

  /** Finds the records at the path's end with every word of the text in their title. */
  searchObject<T>(
    text: string,
    type: string,
    limit: number,
    page: number,
    _userId: string,
    groupId: string,
    parentType: string,
    parentId: string,
    path: Json<PathStep[]>,
  ): Json<SearchResult<T>> {
    // A blank text leaves no words, and then every record with a title is a hit.
    const words = text.toLowerCase().split(/\s+/).filter(Boolean);
    const start = parentId ? { type: parentType, id: parentId } : { type: "group", id: groupId };
    const reached = this.#follow(start.type, [start.id], parse(path) ?? []);
    // With a group, hits are limited to it and follow its order; without one they keep the order
    // of the path.
    const hits = (groupId ? this.#linksOf("group", groupId, type).pick(reached) : reached).filter((id) => {
      const title = parse(this.getObjectProperty<{ title?: string }>(type, id))?.title?.toLowerCase() ?? "";
      return title && words.every((word) => title.includes(word));
    });
    // Pages start at 0: with limit 2, page 1 takes hits 2 and 3. Number() keeps a page given as
    // "1" from becoming "11". A page past the end gives an empty list, while no hits at all give
    // "{}".
    return hits.length
      ? this.#list("search", type, hits.slice(page * limit, (Number(page) + 1) * limit))
      : "{}";
  }

  /**
   * Goes down one level per step, from all records reached so far. A step with an id keeps only
   * that record. Repeats are dropped at each level, since two parents may share a child that
   * should count once.
   */
  #follow(type: string, ids: string[], path: PathStep[]) {
    let reached = ids;
    let from = type;
    for (const { object_type: to, object_id: only } of path) {
      const next = reached.flatMap((id) => this.#linksOf(from, id, to).ids());
      reached = [...new Set(only ? next.filter((id) => id === String(only)) : next)];
      from = to;
    }
    return reached;
  }

  #linksOf(type: string, id: Id, childType: string) {
    // The empty Links is not kept in the map, so this serves reading and removing; new links have
    // to go through #link.
    return this.#children.get([type, id, childType].join("/")) ?? new Links();
  }

  #link(type: string, id: Id, childType: string, childId: string, order?: number) {
    entry(this.#parents, [childType, childId, type].join("/"), () => new Set<string>()).add(String(id));
    return entry(this.#children, [type, id, childType].join("/"), () => new Links()).add(childId, order);
  }

  #index(key: string) {
    const end = key.indexOf("/");
    entry(this.#idsByType, key.slice(0, end), () => new Set<string>()).add(key.slice(end + 1));
  }

  /** Joins the texts as they are; one that is no JSON crosses as a string. */
  #list<T>(name: string, type: string, ids: string[]): Json<T> {
    const texts = ids.map((id) => this.getObjectProperty(type, id)).filter(Boolean);
    // Texts starting with a brace, bracket or quote go in unparsed. Any other is quoted, so the
    // record 12 arrives as "12".
    return `{"${name}":[${texts.map((text) => (/^[{["]/.test(text) ? text : JSON.stringify(text))).join()}]}`;
  }
}

/** The records of one type that one record links to, in their order. */
class Links {
  #orders = new Map<string, number>();
  /**
   * The highest place given so far. Deleting does not lower it, so a new link still goes to the
   * end.
   */
  #last = 0;
  #sorted = true;

  has(id: string) {
    return this.#orders.has(id);
  }

  /** Links once: a second call only moves the record to its new place. */
  add(id: string, order = this.#orders.get(id) ?? this.#last + 1) {
    // A Map lists keys by first insertion, so the order holds only while new ids arrive with
    // rising places. An id that is linked again keeps its old position in the Map, even with a
    // higher place, and needs a sort.
    if (order <= this.#last || this.has(id)) this.#sorted = false;
    this.#last = Math.max(this.#last, order);
    this.#orders.set(id, order);
    return order;
  }

  delete(id: string) {
    this.#orders.delete(id);
  }

  ids() {
    // Sorting waits until somebody reads, so many links in a row cost one sort. Equal places keep
    // their order of insertion.
    if (!this.#sorted) this.#orders = new Map([...this.#orders].sort(([, a], [, b]) => a - b));
    this.#sorted = true;
    return [...this.#orders.keys()];
  }

  /** The given records that are linked here too, in the order of these links. */
  pick(ids: string[]) {
    const place = (id: string) => this.#orders.get(id) ?? 0;
    // filter makes a new array, so sorting leaves the caller's list alone.
    return ids.filter((id) => this.has(id)).sort((a, b) => place(a) - place(b));
  }
}

function entry<T>(map: Map<string, T>, key: string, create: () => T) {
  const found = map.get(key) ?? create();
  map.set(key, found);
  return found;
}

/** Several ids cross in double quotes, joined by commas. */
export function idList(ids: Id) {
  // '"1","2"' gives ["1", "2"], a plain 10 gives ["10"], and an empty text gives an empty list.
  return String(ids).replaceAll('"', "").split(",").filter(Boolean);
}
