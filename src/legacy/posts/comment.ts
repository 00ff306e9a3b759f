import { type CommentRecord, commentJson } from "../../services/forum/postrecord";

/** These parts of the portal expect quotes without the semicolon. */
export function commentRequest(...comment: Parameters<typeof commentJson>): CommentRecord {
  const request = commentJson(...comment);
  return { ...request, comment: request.comment.replaceAll("&quot;", "&quot") };
}
