import {
  OBJECT_BOOK,
  OBJECT_CATEGORY,
  OBJECT_CHAPTER,
  OBJECT_COURSE,
  OBJECT_VIDEO,
} from "../../config/constants";
import { readRecord } from "../../core/objectstore";
import { dictionary, fromJson, id, list, record, text } from "../../core/shape";
import { type PathStep, platform, stringify } from "../../native";
import { OBJECT_USER_ID } from "../../session/session";
import { Chapter, Topic } from "./records";

/** A group, and in it the open subject and chapter; "" for none. */
export interface Scope {
  groupid: string;
  catid: string;
  courseid: string;
}

/** What was found, and where it lies. */
export interface Hit extends Scope {
  nid: string;
  title: string;
  /** The topic; "" for a book. */
  chapterid: string;
  /** The title of the topic, or of a book's chapter. */
  chapter_title: string;
}

/** How far a search reaches beyond the one group. */
interface Reach {
  /** A record of any of these is listed. */
  groups?: readonly string[];
  /** Where several chapters hold a record, one of these is taken first. */
  chapters?: ReadonlySet<string>;
}

const LIMIT = 100;

const Answer = record({ search: list(record({ nid: id, title: text })) });
const Placed = record({ subject: list(id), topic: list(id), group: list(id) });
const Parents = dictionary(list(record({ objectid: id })));

export function searchVideos(words: string, scope: Scope, { groups, chapters }: Reach = {}): Hit[] {
  return search(words, scope, [OBJECT_CHAPTER], OBJECT_VIDEO, groups).flatMap(
    ({ topic: [chapterid = ""], ...hit }) => {
      const topic = readRecord(OBJECT_CHAPTER, chapterid, Topic);
      const courseid = topic && chapterAbove(OBJECT_CHAPTER, chapterid, chapters);
      return courseid ? { ...hit, courseid, chapterid, chapter_title: topic.title } : [];
    },
  );
}

export function searchEbooks(words: string, scope: Scope, { groups, chapters }: Reach = {}): Hit[] {
  return search(words, scope, [], OBJECT_BOOK, groups).flatMap(({ topic: _, ...hit }) => {
    const chapter = readRecord(OBJECT_COURSE, chapterAbove(OBJECT_BOOK, hit.nid, chapters) ?? "", Chapter);
    return chapter ? { ...hit, courseid: chapter.nid, chapterid: "", chapter_title: chapter.title } : [];
  });
}

/** Each record of the group once. `between` are the types between a chapter and it. */
function search(
  words: string,
  { groupid, catid, courseid }: Scope,
  between: string[],
  type: string,
  groups: readonly string[] = [groupid],
) {
  const path: PathStep[] = [
    { object_type: OBJECT_COURSE, object_id: courseid || undefined },
    ...[...between, type].map((object_type) => ({ object_type })),
  ];
  const answer = platform.searchObject(
    words,
    type,
    LIMIT,
    0,
    OBJECT_USER_ID,
    groupid,
    OBJECT_CATEGORY,
    catid,
    stringify(path),
    "",
  );
  // The native side leaves line breaks in titles unescaped.
  const found = fromJson(text(answer).replace(/[\r\n]/g, ""), Answer)?.search ?? [];
  const titles = new Map(found.map(({ nid, title }) => [nid, title]));
  return [...titles].flatMap(([nid, title]) => {
    const placed = readRecord(type, nid, Placed);
    if (!placed?.group.some((each) => groups.includes(each))) return [];
    return { nid, title, groupid, catid: placed.subject[0] ?? "", topic: placed.topic };
  });
}

function chapterAbove(type: string, nid: string, preferred?: ReadonlySet<string>): string | undefined {
  const above =
    fromJson(platform.getObjectFromRelations(type, nid, OBJECT_COURSE), Parents)?.[OBJECT_COURSE] ?? [];
  return (above.find(({ objectid }) => preferred?.has(objectid)) ?? above[0])?.objectid;
}
