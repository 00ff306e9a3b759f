/*
 * Checks, on fixtures in memory, how a chapter's topics are joined with their contents and the
 * student's viewings, and which lecture the card then offers. `listed` builds the topic items for
 * both tests, with a plain lookup by topic id in the place of the catalogue. The card test passes
 * the same viewings on to `lastSeen`, which searches those items for them.
 */
import { expect, test } from "vitest";
import type { Resource } from "../../../services/catalogue/records";
import type { Viewing } from "../../../services/catalogue/viewings";
import { getResourcesWithChapter, lastSeen } from "./topics";

const resource = (nid: string, duration?: string, type = "Video"): Resource => ({
  nid,
  title: `Lecture ${nid}`,
  type,
  youtube_id: "v1",
  duration,
});
/**
 * The cast allows a viewing with just the fields that are read here. The time is text, and the
 * card has to give it back as the number 30.
 */
const viewing = (chapterid: string, resourceid: string) =>
  ({ chapterid, resourceid, lastseentime: "30" }) as Viewing;

const topics = [
  { nid: "41", title: "Charge" },
  { nid: "42", title: "Field" },
];
const contents: Record<string, Resource[]> = {
  // One lecture belongs to both topics.
  "41": [resource("51", "754"), resource("52")],
  "42": [resource("52", "12:05"), resource("53", "3725"), resource("54", "3", "Document")],
};
const listed = (viewings: Viewing[] = [], of = contents) =>
  getResourcesWithChapter(topics, 3, (nid) => of[nid] ?? [], viewings);

test("contents by topic, with their lengths and what was seen in that topic", () => {
  const items = listed([viewing("42", "52")]).map(({ nid, courseoffset, content }) => [
    nid,
    courseoffset,
    ...content.map(({ nid, length, seen }) => `${nid} ${length} ${seen}`),
  ]);
  // A length without a colon counts as seconds: 754 is 12 * 60 + 34, so "12:34". "12:05" passes
  // unchanged, and a missing one becomes "00:00". Lecture 52 is marked under topic 42 alone, as it
  // was viewed there.
  expect(items).toEqual([
    ["41", 3, "51 12:34 false", "52 00:00 false"],
    ["42", 3, "52 12:05 true", "53 1:02:05 false", "54 00:03 false"],
  ]);
});

// Viewings stand oldest first, and the search runs from the end. In the third row 61 is in no
// topic and 54 is a document, so 53 wins.
test.each<[string, Viewing[], Record<string, Resource[]>, unknown[] | undefined]>([
  ["the latest viewing", [viewing("41", "51"), viewing("42", "53")], contents, ["53", "42", "Field", 30]],
  ["the topic in which it was seen", [viewing("42", "52")], contents, ["52", "42", "Field", 30]],
  [
    "the lecture before a document and a book",
    [viewing("41", "51"), viewing("42", "53"), viewing("42", "54"), viewing("41", "61")],
    contents,
    ["53", "42", "Field", 30],
  ],
  ["a lecture that has gone", [viewing("42", "59")], contents, ["51", "41", "Charge", 0]],
  ["nothing seen yet", [], contents, ["51", "41", "Charge", 0]],
  ["a first topic without contents", [], { "42": [resource("53")] }, undefined],
  ["the same, with a viewing", [viewing("42", "53")], { "42": [resource("53")] }, ["53", "42", "Field", 30]],
])("the card shows %s", (_name, viewings, of, shown) => {
  const last = lastSeen(listed(viewings, of), viewings);
  expect(last && [last.resource.nid, last.chapterid, last.chapterTitle, last.position]).toEqual(shown);
});
