import { settings } from "../../config/settings";
import { makeHttpGetCall, makeHttpPostCall, type Query, type Reply, resultOf } from "../../core/portal";
import { list, type Shape } from "../../core/shape";
import { OBJECT_USER_ID } from "../../session/session";
import type { CommentRecord } from "./postrecord";
import { ForumConfig, ForumQuestion } from "./records";

/** The portal takes texts only; a key without a value is left out. */
export type ForumRequest = Record<string, string | undefined>;

/** "true", the text of a failure, or the status of a refusal. */
export type PostResult = string | 205 | 400 | 401 | 403;

/** The forum on the portal. Each result is the data, the text of a failure, or 403 for a student who is shut out. */
export class AskanExpertService {
  /** Pages count from 0; one past the end is empty. A request that is a text goes as it is. */
  getForumTopics(request: ForumRequest | string, page: number) {
    const reply = this.#post("/api/getforumtopics", { page }, request, list(ForumQuestion));
    return resultOf(reply, { 200: { forumquestions: reply.data ?? [] }, 403: 403 });
  }

  getCommentData(nid: string) {
    const { status, data } = this.#post(
      "/api/getforumtopicfromid",
      { nid },
      encodeURIComponent(nid),
      ForumQuestion,
    );
    return resultOf({ status, data: data && { forumquestionswithcomments: data } }, { 403: 403 });
  }

  getUserForumConfig() {
    const query = { uid: OBJECT_USER_ID, auth: settings.AUTH_ENABLED };
    const reply = makeHttpGetCall("/api/get/userforum/config", query, ForumConfig);
    return resultOf(reply, { 403: 403 });
  }

  postQuestion(question: ForumRequest): PostResult {
    return outcome(this.#post("/api/update/forumtopic", {}, question));
  }

  addComment(comment: CommentRecord): PostResult {
    return outcome(this.#post("/api/update/forumcomment", {}, comment));
  }

  /** What ends the query of every post. */
  protected get signature(): Query {
    return { auth: settings.AUTH_ENABLED, uid: OBJECT_USER_ID };
  }

  #post<T>(path: string, query: Query, body: unknown, shape?: Shape<T>): Reply<T> {
    return makeHttpPostCall(path, { ...query, ...this.signature }, body, shape);
  }
}

/** A post's result with the day's limit as a text. */
export function inWords(result: PostResult, limit: string): string | 403 {
  return typeof result === "number" && result !== 403 ? limit : result;
}

/** 205, 400 and 401 all mean that the day's limit is reached. */
function outcome(reply: Reply<unknown>) {
  return resultOf(reply, { 200: "true", 205: 205, 400: 400, 401: 401, 403: 403 });
}
