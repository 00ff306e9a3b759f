import { OBJECT_CHAPTER, OBJECT_COURSE, OBJECT_SUPPORT_DOCS, OBJECT_VIDEO } from "../../config/constants";
import { CONTROLLER } from "../../core/controller";
import { getPositionText } from "../../core/markup/text";
import { childrenOf } from "../../core/objectstore";
import { fromJson, id, list, record, text } from "../../core/shape";
import { platform } from "../../native";
import { OBJECT_USER_ID } from "../../session/session";
import { listBelow } from "./catalogue";
import { Resource } from "./records";

/** A note as the lists show it, and where its video lies. */
export interface PlacedNote {
  nid: string;
  resourceid: string;
  /** The topic. */
  chapterid: string;
  /** The chapter. */
  courseid: string;
  catid: string;
  groupid: string;
  /** True on a video among the supporting documents. */
  supportdoc?: boolean;
  note: string;
  /** The position in seconds, and as it shows: "03:07m". */
  originalDuration: string;
  duration: string;
}

export interface TopicNotes {
  title: string;
  content: { title: string; notes: PlacedNote[] }[];
}

/** The student's notes of one chapter. Topics and resources without notes are left out. */
export function notesOfChapter(catid: string, courseid: string): TopicNotes[] {
  const groupid = CONTROLLER.getVariable("activegroupid") ?? "";
  const topics = listBelow(OBJECT_COURSE, courseid, OBJECT_CHAPTER).topic.map((topic) => {
    const place = { chapterid: topic.nid, courseid, catid, groupid };
    const lectures = childrenOf(OBJECT_CHAPTER, topic.nid, OBJECT_VIDEO, Resource);
    const { supportdocs } = listBelow(OBJECT_CHAPTER, topic.nid, OBJECT_SUPPORT_DOCS);
    const content = [
      ...lectures.map(({ nid, title }) => ({ title, notes: notesOn(nid, place) })),
      ...supportdocs
        .filter(({ type }) => type === "Video")
        .map(({ nid, title }) => ({ title, notes: notesOn(nid, { ...place, supportdoc: true }) })),
    ];
    return { title: topic.title, content: content.filter(({ notes }) => notes.length) };
  });
  return topics.filter(({ content }) => content.length);
}

const Notes = list(record({ nid: id, note: text, duration: text }));

/** The student's notes on a resource, as the device keeps them. */
export function storedNotes(resourceid: string) {
  return fromJson(platform.getAllNotesByUserID(OBJECT_USER_ID, resourceid), Notes) ?? [];
}

/** Strict, as a student may have noted that "q<p then v>0". */
const PARAGRAPH_TAG = /<\/?p(\s+[\w-]+=("[^"]*"|'[^']*'))*\s*>/gi;

type Place = Pick<PlacedNote, "chapterid" | "courseid" | "catid" | "groupid" | "supportdoc">;

function notesOn(resourceid: string, place: Place): PlacedNote[] {
  return storedNotes(resourceid).map(({ nid, note, duration }) => ({
    ...place,
    nid,
    resourceid,
    note: note.replace(PARAGRAPH_TAG, "").trim(),
    originalDuration: duration,
    duration: `${getPositionText(duration)}m`,
  }));
}
