// The records of the local store, as the portal writes them. Ids and numbers are texts.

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
}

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
