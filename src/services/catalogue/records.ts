// The records of the local store, as the portal writes them. Ids and numbers are texts.

/** The catalogue's records by the names of their types. */
export interface Catalogue {
  group: Group;
  subject: Subject;
  chapter: Chapter;
  topic: Topic;
  content: Resource;
  supportdocs: Resource;
  book: Book;
  quiz: Quiz;
}

/** Records under the name of their type: `ListOf<"chapter">` is `{ chapter: Chapter[] }`. */
export type ListOf<K extends keyof Catalogue> = { [type in K]: Catalogue[type][] };

export interface Group {
  nid: string;
  title: string;
  display_name?: string;
  description?: string;
  parent?: string;
  /** "content" for a group that holds content, another word for a batch. */
  type?: string;
  status?: string;
}

export interface Subject {
  nid: string;
  /** Names the subject in every request to the portal. */
  tid: string;
  title: string;
  rank?: string;
  price?: string;
  tags_details?: { title: string }[];
}

export interface Chapter {
  nid: string;
  title: string;
  /** "paid" needs a subscription. */
  price?: string;
  /** Nids of the subjects and groups that it belongs to. */
  subject?: string[];
  group?: string[];
  /** How much it holds; the portal gives each number under one name or the other. */
  videocount?: string;
  content_count?: string;
  ebookcount?: string;
  testcount?: string;
  quiz_count?: string;
}

export interface Topic {
  nid: string;
  title: string;
}

/** A lecture, a document, or a quiz that stands among them. */
export interface Resource {
  nid: string;
  title: string;
  type: string;
  filetype?: string;
  /** The version of the file. */
  youtube_id: string;
  /** Seconds, or already a text such as "12:05". */
  duration?: string | null;
  topic?: string[];
  url?: string;
  price?: string;
  /** "Flash" for a link to another site. */
  source?: string;
  thumbnail_filename?: string;
  breaks?: BreakSchedule | null;
  /** Only in records that come straight from the portal. */
  tags?: string[];
  /** The renditions of an audio lesson, joined by commas. */
  "format-type"?: string;
}

type Milliseconds = string | number;

/** By the start of a break, the ids of those that begin there, each with its end or null. */
export type BreakSchedule = Record<string, Record<string, Milliseconds | null>>;

export interface Book {
  nid: string;
  title: string;
  type?: string;
  filetype?: string;
  youtube_id: string;
}

export interface Quiz {
  nid: string;
  title: string;
  /** "certificate" for a test, "practice" for an exercise. */
  type: string;
  /** Taxonomy ids. */
  subject: string[];
  /** The version of its package. */
  changed: string;
  /** How often it may be taken, 0 for any number. */
  takes?: string | number;
  /** "1" for a test that is open at any time, else its first and last moment in Unix seconds; "0" sets no limit. */
  quiz_always?: string;
  quiz_open?: string;
  quiz_close?: string;
}

/** What the student has bought. */
export interface Product {
  nid: string;
  title: string;
  type: string;
  /** The product's SKU. */
  model?: string;
  groups: string[];
  /** Group titles by nid. */
  group_data?: Record<string, string>;
  /** Nids of the subjects that it covers. */
  subject?: string[];
  expiry?: string;
  watch_hours?: string;
  allowed_no_of_questions?: string;
}
