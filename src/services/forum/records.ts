import { id, list, optional, record, type Shaped, text } from "../../core/shape";

const post = {
  uid: text,
  username: text,
  /** A path on the static server, or a full address. */
  profile_photo: optional(id),
  /** Markup that another student has written. */
  body: text,
};

export type ForumComment = Shaped<typeof ForumComment>;
export const ForumComment = record({
  ...post,
  cid: id,
  /** "0" for a comment on the question itself, else the comment that it answers. */
  pid: text,
  /** Seconds. */
  date: text,
  /** "true" where an expert has written it. */
  answeredbyexpert: optional(text),
});

export type ForumQuestion = Shaped<typeof ForumQuestion>;
export const ForumQuestion = record({
  ...post,
  nid: id,
  /** Seconds. */
  created_date: text,
  /** The subject's tid. */
  subject: text,
  /** The chapter's nid. */
  course: text,
  /** One nid, whatever the name says. */
  groups: text,
  /** Comments and replies of all levels in one list. */
  comments: list(ForumComment),
  /** How many questions match the request, over all pages. */
  total_items: optional(text),
});

export const ForumConfig = record({ allowed_questions: optional(id) });
