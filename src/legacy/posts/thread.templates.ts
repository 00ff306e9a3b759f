/*
 * Draws a post with its comments, their replies and the replies to those. It keeps no state: what
 * is unfolded, where the form stands and what a tap does is all asked of the `page` object, which
 * is passed down to each level. Comments and first replies go through `answerable`, which adds the
 * count, the Reply button and the form; the last level is words alone.
 */
import { html, nothing, type TemplateResult } from "lit-html";
import { guard } from "lit-html/directives/guard.js";
import { live } from "lit-html/directives/live.js";
import { withValue } from "../../core/dom/handlers";
import { icon } from "../../core/markup/icons";
import { roundButton } from "../../core/markup/roundbutton";
import type { ForumComment } from "../../services/forum/records";
import type { Discussion, Threaded } from "../../services/forum/thread";
import "./posts.css";

/** Stands for the post itself where a comment's id says what is answered. */
export const THE_POST: string = "";

/**
 * What the caller supplies for one drawing. The functions are asked anew each time, so after a
 * change of state the caller has to draw again.
 */
interface Page<T> {
  post: T;
  comments: Discussion<ForumComment>[];
  head(post: T): TemplateResult;
  entry(comment: ForumComment): TemplateResult;
  mayReplyTo(comment: ForumComment): boolean;
  /** The form below a comment; nothing while it is closed. */
  form(cid: string): TemplateResult | undefined;
  isUnfolded(cid: string): boolean;
  /**
   * `row` is the tapped block itself; its parent is the card that holds the replies too.
   */
  toggle(cid: string, row: Element): void;
  comment(): void;
  reply(cid: string): void;
}

export const commentCount = (count: number) => html`
  <span class="comment_count" role="img" aria-label="${count} comments">${icon("comment")}${count}</span>`;

/**
 * `keep` gets the text at each input, and no redraw is needed for it. `live` compares with what
 * the box holds now, not with what was drawn last; otherwise a text set back to its former value
 * would leave the typed words standing.
 */
export function commentForm(cid: string, text: string, keep: (text: string) => void, bar: TemplateResult) {
  const prompt = cid === THE_POST ? "Type your comment here..." : "Type your reply here...";
  return html`
    <div class="thread_form">
      <textarea class="post_text" rows="4" placeholder=${prompt} aria-label=${prompt} .value=${live(text)}
        @input=${withValue(keep)}></textarea>
      ${bar}
    </div>`;
}

/**
 * `guard` compares the post by identity, so new content must arrive as a new object or the old
 * head stays. The round button gives way to the post's own form. For a closed form `page.form`
 * must return undefined: lit-html's `nothing` would not fall through `??`, and the button would be
 * missing.
 */
export const thread = <T>(page: Page<T>) => html`
  <div class="page narrow with_floating">
    ${guard([page.post], () => page.head(page.post))}
    ${page.comments.map((comment) => commentWithReplies(comment, page))}
    ${page.comments.length ? nothing : html`<p class="soft no_posts">No comments for this question</p>`}
    ${
      page.form(THE_POST) ??
      roundButton({ label: "Add a comment", sign: "comment", className: "write opens_form" }, page.comment)
    }
  </div>`;

function commentWithReplies<T>(comment: Discussion<ForumComment>, page: Page<T>) {
  const { cid, replies } = comment;
  const isUnfolded = page.isUnfolded(cid);
  const tap = ({ target, currentTarget }: Event) => {
    // Taps in the form or on Reply bubble up to here as well and must not fold the replies. The
    // button with the count has no handler of its own and relies on this one.
    const isControl = (target as Element).closest(".thread_form, .opens_form");
    if (replies.length && !isControl) page.toggle(cid, currentTarget as Element);
  };
  // A reply to a reply gets neither bar nor form, so the thread can't be continued below that
  // level, and anything deeper would not be drawn.
  const reply = (entry: Threaded<ForumComment>) => html`
    <li>
      ${answerable(entry, page)}
      ${entry.replies.map((last) => html`<div class="thread_entry last_level">${words(last, page)}</div>`)}
    </li>`;
  // The list stands outside the block that listens, so a tap among the replies doesn't fold them.
  // It is hidden rather than left out while folded.
  return html`
    <article class="card">
      <div @click=${tap}>${answerable(comment, page, replies.length ? isUnfolded : undefined)}</div>
      ${replies.length ? html`<ul class="thread_replies" ?hidden=${!isUnfolded}>${replies.map(reply)}</ul>` : nothing}
    </article>`;
}

/** Markup is cleaned once, not at every tap. */
const words = <T>(entry: ForumComment, page: Page<T>) =>
  guard([page.post, entry.cid], () => page.entry(entry));

/**
 * `isUnfolded` has three states: undefined, for a reply or a comment without replies, draws the
 * count as plain text; true and false draw a button with the chevron up or down. With two replies
 * the label reads "2 replies" in either case.
 */
function answerable<T>(entry: Threaded<ForumComment>, page: Page<T>, isUnfolded?: boolean) {
  const count = html`${icon("reply")}${entry.replies.length}`;
  const label = `${entry.replies.length} replies`;
  return html`
    <div class="thread_entry">
      ${words(entry, page)}
      <div class="reply_bar">
        ${
          isUnfolded === undefined
            ? html`<span class="comment_count" role="img" aria-label=${label}>${count}</span>`
            : html`<button type="button" class="comment_count" aria-label=${label} aria-expanded=${isUnfolded}>${count}${icon(isUnfolded ? "chevron-up" : "chevron-down")}</button>`
        }
        ${
          page.mayReplyTo(entry)
            ? html`<button type="button" id="comment_reply_text_${entry.cid}" class="button quiet opens_form" @click=${() => page.reply(entry.cid)}>Reply</button>`
            : nothing
        }
      </div>
      ${page.form(entry.cid)}
    </div>`;
}
