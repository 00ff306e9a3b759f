/*
 * Fills one topic with a content of every kind listed here, so that each way of opening content
 * has a sample. furtherTopics hands the topic to the chapter that MIXED names, and nidOf lets
 * others address a content by its kind.
 */
import type { TopicTree } from "../content/furthertopics";
import { GROUP } from "../screens/places";

/** The last topic of the first chapter of Zoology. */
export const MIXED = { groupid: GROUP, catid: "2729", courseid: "3521", chapterid: "45219" };

const site = location.origin;
/**
 * The packages are addressed on the page's own origin, whatever host serves it.
 */
const pack = (name: string) => `${site}/packages/html5conversion/${name}/index.html`;

/**
 * The order of the entries sets their ids, so a new kind belongs at the end.
 */
const contents = {
  video: { title: "A Video", type: "Video", source: "Upload", filetype: "mp4", duration: "60" },
  inline: {
    title: "A Page to Read",
    type: "html",
    description: `<h2>Cells</h2><p>All that lives is made of cells. Read on at <a href="/node/1">https://example.com/cells</a>
      or in <a href="https://example.com/library">the library</a>.</p>`,
  },
  scorm: { title: "A SCORM Package", type: "Scorm 1.2", url: pack("scorm") },
  html: { title: "An HTML Package", type: "HTML5", source: "Upload", url: pack("html") },
  link: { title: "A Linked Video", type: "Video", source: "Link", url: pack("html") },
  file: { title: "A Worksheet", type: "Document", source: "Upload", filetype: "docx" },
  flash: { title: "A Flash File", type: "Flash", url: `${site}/packages/cell.swf` },
  assignment: { title: "An Assignment", type: "Assignment", url: pack("html") },
  // The exercise of its chapter.
  assessment: { title: "An Assessment", type: "quiz", url: "81521" },
  collection: { title: "A Test Collection", type: "test_collection", url: "5900", series_attempts: "3" },
  ebook: { title: "An E-book", type: "Document", source: "Upload", filetype: "pdf", duration: "4" },
  tab: {
    title: "A Site",
    type: "Document",
    source: "Link",
    url: "https://example.com/cells?page=1&new_tab=1",
  },
};

/**
 * Counts from 5901 in the order of the entries: video is 5901, inline 5902, scorm 5903. An unknown
 * kind would give 5900, which the key type rules out.
 */
export const nidOf = (kind: keyof typeof contents) => String(5901 + Object.keys(contents).indexOf(kind));

/**
 * Other chapters get an empty list. Of the fields, a kind's own win over the shared ones, and
 * shared ones win over the nid and youtube_id set before them.
 */
export function furtherTopics(chapter: string, shared: object): TopicTree[] {
  if (chapter !== MIXED.courseid) return [];
  const content = Object.entries(contents).map(([kind, fields]) => {
    const nid = nidOf(kind as keyof typeof contents);
    return { nid, youtube_id: `v1-${nid}`, ...shared, topic: [MIXED.chapterid], ...fields };
  });
  return [{ nid: MIXED.chapterid, title: "Every Kind of Content", content, supportdocs: [] }];
}
