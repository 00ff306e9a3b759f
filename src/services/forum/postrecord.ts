import { escapeMarkup } from "../../core/markup/text";
import { OBJECT_USER_ID } from "../../session/session";

// What students write, in the form in which the portal keeps it. `filepath` is an uploaded picture's address.

export interface CommentRecord {
  uid: string;
  op: "add" | "reply";
  nid: string;
  cid?: string;
  comment: string;
}

/** A comment on the post `nid` or, with `cid`, a reply to that comment. */
export function commentJson(nid: string, text: string, cid?: string, filepath?: string): CommentRecord {
  const path = filepath && escapeMarkup(filepath);
  const parts = [
    escapeMarkup(text).replaceAll("\n", "<br />"),
    path && `<img id="questiontext_image" href="${path}" src="${path}">`,
  ];
  const comment = `<p>${parts.filter(Boolean).join("<div></div>")}</p>`;
  return { uid: OBJECT_USER_ID, op: cid ? "reply" : "add", nid, cid, comment };
}

/** A question from the markup of its field. The portal expects its quotes without the semicolon. */
export function forumTopic(markup: string, filepath?: string): string {
  const path = filepath && escapeMarkup(filepath);
  const picture = path ? `<div></div><img src="${path}" id="questiontext_image" href="${path}">` : "";
  return markup.replaceAll('"', "&quot") + picture;
}

/** Trims typed markup; "" when it holds nothing but blanks and empty lines. */
export function removeSpace(markup: string): string {
  const text = markup.replaceAll("&nbsp;", "").trim();
  return text.replace(/<\/?div>|<br\s*\/?>|\s/g, "") ? text : "";
}
