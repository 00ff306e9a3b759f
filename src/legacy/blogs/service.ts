/*
 * Exchanges blogs and comments with the portal. Each method posts through one helper and maps the
 * reply's status with resultOf, so callers tell success from failure by the type or value of the
 * result.
 */
import { makeHttpPostCall, type Query, type Reply, resultOf } from "../../core/portal";
import { list, type Shape } from "../../core/shape";
import { LIMIT_OF_QUESTIONS } from "../../generic/config/messages";
import { settings } from "../../generic/config/settings";
import type { CommentRecord } from "../../services/forum/postrecord";
import type { ForumRequest } from "../../services/forum/service";
import { Blog } from "./records";

/** Each result is the data, the text of a failure, or 403 for a learner who is shut out. */
export class BlogService {
  /** Pages count from 0. */
  getAllBlogs(request: ForumRequest, page: number) {
    const reply = post("/api/getallblog", { page }, request, list(Blog));
    // A 200 without data counts as an empty list.
    return resultOf(reply, { 200: { blogs: reply.data ?? [] }, 403: 403 });
  }

  getblogsCommentData(nid: string) {
    const { status, data } = post("/api/getblogcomments", {}, { nid }, Blog);
    // Wrapped under the name that the comments view takes; missing data stays undefined instead of
    // becoming an object without a blog.
    return resultOf({ status, data: data && { blogswithcomments: data } }, { 403: 403 });
  }

  /** Nothing calls this at present. */
  createBlog(blog: ForumRequest) {
    const reply = post("/api/blog/create", {}, blog);
    return resultOf(reply, { 200: "true", 205: LIMIT_OF_QUESTIONS, 400: LIMIT_OF_QUESTIONS, 403: 403 });
  }

  addblogComment(comment: CommentRecord) {
    return resultOf(post("/api/update/blogcomment", {}, comment), { 200: "true", 403: 403 });
  }
}

function post<T>(path: string, query: Query, body: object, shape?: Shape<T>): Reply<T> {
  // auth stands after the spread, so the setting wins over an auth in the query.
  return makeHttpPostCall(path, { ...query, auth: settings.AUTH_ENABLED }, body, shape);
}
