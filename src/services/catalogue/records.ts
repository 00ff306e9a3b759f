import {
  dictionary,
  id,
  list,
  number,
  optional,
  record,
  type Shape,
  type Shaped,
  text,
} from "../../core/shape";
import { Quiz } from "./quiz";

// The records of the local store, as the portal writes them. Ids and numbers are texts.

export type Group = Shaped<typeof Group>;
export const Group = record({
  nid: id,
  title: text,
  display_name: optional(text),
  description: optional(text),
  parent: optional(text),
  /** "content" for a group that holds content, another word for a batch. */
  type: optional(text),
  status: optional(text),
});

export type Subject = Shaped<typeof Subject>;
export const Subject = record({
  nid: id,
  /** Names the subject in every request to the portal. */
  tid: text,
  title: text,
  rank: optional(text),
  price: optional(text),
  tags_details: list(record({ title: text })),
});

export type Chapter = Shaped<typeof Chapter>;
export const Chapter = record({
  nid: id,
  title: text,
  /** "paid" needs a subscription. */
  price: optional(text),
  /** Nids of the subjects and groups that it belongs to. */
  subject: list(id),
  group: list(id),
  /** How much it holds; the portal gives each number under one name or the other. */
  videocount: optional(text),
  content_count: optional(text),
  ebookcount: optional(text),
  testcount: optional(text),
  quiz_count: optional(text),
});

export type Topic = Shaped<typeof Topic>;
export const Topic = record({ nid: id, title: text, chapter: optional(text) });

/** A lecture's breaks by their start, and there by their id. Each has its end in milliseconds, below 0 for none. */
export type BreakSchedule = Shaped<typeof BreakSchedule>;
export const BreakSchedule = dictionary(dictionary((end) => number(end) ?? -1));

/** A lecture, a document, or a quiz that stands among them. */
export type Resource = Shaped<typeof Resource>;
export const Resource = record({
  nid: id,
  title: text,
  type: text,
  filetype: optional(text),
  /** The version of the file. */
  youtube_id: text,
  /** Seconds, or already a text such as "12:05". */
  duration: optional(text),
  url: optional(text),
  price: optional(text),
  /** "Flash" for a link to another site. */
  source: optional(text),
  thumbnail_filename: optional(text),
  breaks: optional(BreakSchedule),
  /** Missing in records that the device has stored. */
  tags: optional(list(text)),
  /** The renditions of an audio lesson, joined by commas. */
  "format-type": optional(text),
});

export type Book = Shaped<typeof Book>;
export const Book = record({
  nid: id,
  title: text,
  type: optional(text),
  filetype: optional(text),
  youtube_id: text,
  /** The number of pages. */
  duration: optional(text),
});

/** What the student has bought. */
export type Product = Shaped<typeof Product>;
export const Product = record({
  nid: id,
  title: text,
  type: text,
  /** The product's SKU. */
  model: optional(text),
  groups: list(id),
  /** Group titles by nid. */
  group_data: dictionary(text),
  /** Nids of the subjects that it covers; without them it covers all. */
  subject: optional(list(id)),
  expiry: optional(text),
  watch_hours: optional(text),
  allowed_no_of_questions: optional(text),
});

const shapes = {
  group: Group,
  subject: Subject,
  chapter: Chapter,
  topic: Topic,
  content: Resource,
  supportdocs: Resource,
  book: Book,
  quiz: Quiz,
};

/** The catalogue's records by the names of their types. */
export type Catalogue = { [Type in keyof typeof shapes]: Shaped<(typeof shapes)[Type]> };
export const Catalogue: { [Type in keyof Catalogue]: Shape<Catalogue[Type]> } = shapes;

/** Records under the name of their type: `ListOf<"chapter">` is `{ chapter: Chapter[] }`. */
export type ListOf<K extends keyof Catalogue> = { [type in K]: Catalogue[type][] };
