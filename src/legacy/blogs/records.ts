import { id, list, optional, record, type Shaped, text } from "../../core/shape";
import { ForumComment } from "../../services/forum/records";

export type Blog = Shaped<typeof Blog>;
export const Blog = record({
  nid: id,
  /** Markup, as the body is. */
  title: text,
  body: text,
  username: text,
  /** Seconds. */
  created_date: text,
  /** How many blogs match the request, over all pages. */
  total_items: optional(text),
  /** Comments and replies of all levels in one list. */
  comments: list(ForumComment),
});
