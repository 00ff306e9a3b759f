/*
 * Pins down two rules for playing lectures: which lectures one can move along from a topic, and
 * which addresses and viewmode the player gets. Both functions are called directly with small
 * made-up data, so no screen or device is involved. The first table spells a playlist as
 * chapter/lecture pairs, the second compares the whole result of sourceOf.
 */
import { expect, test } from "vitest";
import { sourceOf } from "../../player/screen/source";
import type { Resource } from "../../services/catalogue/records";
import type { PlayMode } from "../../services/content/playback";
import { playlist } from "./playlist";

const lecture = (nid: string, type = "Video"): Resource => ({ nid, title: nid, type, youtube_id: "v1" });
const topics = ["charge", "field", "flux", "gauss"].map((nid) => ({ nid, title: nid }));
/**
 * "flux" has no entry here, so its lookup falls back to an empty list and parts "field" from
 * "gauss".
 */
const contents: Record<string, Resource[]> = {
  charge: [lecture("a"), lecture("b"), lecture("summary", "Document")],
  field: [lecture("c"), lecture("a")],
  gauss: [lecture("d")],
};

test.each([
  ["charge", "charge/a charge/b field/c field/a"],
  ["field", "charge/a charge/b field/c field/a"],
  // A topic without lectures ends the list.
  ["gauss", "gauss/d"],
  ["unknown", ""],
])("around the topic %s one moves along %s", (chapterid, expected) => {
  const list = playlist(topics, chapterid, (nid) => contents[nid] ?? []);
  // The chapter is part of the pair because lecture "a" stands under two topics and is kept in
  // both.
  expect(list.map((item) => `${item.chapterid}/${item.nid}`).join(" ")).toBe(expected);
});

const streams = { 240: "low", 480: "high" };
const single = { "240,480,720": "address" };

// "720" is missing from the streams, so the full set comes back.
test.each<[string, [PlayMode, Record<string, string>?, string?], Record<string, string>, viewmode: 0 | 1]>([
  ["a file", ["offline", streams], single, 0],
  ["a stream", ["online", streams], streams, 1],
  ["a stream whose renditions nobody has asked for", ["online", {}], single, 1],
  ["an audio lesson of one rendition", ["online", streams, "240"], { 240: "low" }, 0],
  ["an audio lesson of a rendition that is not there", ["online", streams, "720"], streams, 1],
])("%s", (_name, [mode, renditions, only], playerUrl, viewmode) => {
  expect(sourceOf(mode, "address", renditions, only)).toEqual({ playerUrl, viewmode });
});
