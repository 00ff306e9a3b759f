/*
 * Draws a question and the threads below it. The page comes with its data and its handlers in one
 * object, which is passed on to each thread, so the templates themselves load no screen and keep
 * no state. A thread has two levels: a card for the comment and, below it, a list of replies that
 * starts out hidden.
 */
import { html } from "lit-html";
import { EXPERT } from "../../../config/forum";
import { icon } from "../../../core/markup/icons";
import { getDateFormated, getTime } from "../../../core/time/dates";
import type { ForumComment } from "../../../services/forum/records";
import { hasExpertMark, isByExpert, type Threaded } from "../../../services/forum/thread";
import { avatar, postAge, postTime } from "../../../widgets/forum/author";
import { postBody } from "../../../widgets/forum/body";
import type { Card } from "../list/cards";
import { expertBadge, questionPath } from "../templates";

interface Page {
  question: Card;
  threads: Threaded<ForumComment>[];
  /** Missing until an expert has answered. */
  openAnswers?: () => void;
  comment: () => void;
  /**
   * Asked while a comment is drawn, and decides whether it gets a reply button. The replies in the
   * inner list aren't asked about and have none.
   */
  mayReplyTo: (comment: ForumComment) => boolean;
  reply: (cid: string) => void;
  toggleThread: (row: Element) => void;
}

/**
 * With the role of an image the line is read out as its label, "5 comments", instead of an icon
 * and a bare number.
 */
export const commentCount = (count: number) => html`
  <p id="comments_count" class="forum_line" role="img" aria-label="${count} comments">${icon("comment")}${count}</p>`;

/**
 * Without openAnswers the badge's expression gives undefined, which lit draws as nothing. The
 * heading of the responses is left out as well while there are no threads.
 */
export const question_with_comments = (page: Page) => html`
  <div class="page narrow">
    <div class="forum_line discussion">${icon("ask")}${questionPath(page.question)}</div>
    <article class="card forum_card">
      ${postBody(page.question.body, "anywhere")}
      <p class="soft">${postAge(page.question.created_date)} by ${page.question.username}</p>
      <div class="forum_actions">
        <button type="button" class="button quiet" @click=${page.comment}>${icon("reply")}REPLY</button>
        ${page.openAnswers && expertBadge(`See ${EXPERT}'s Answer`, page.openAnswers)}
      </div>
    </article>
    ${page.threads.length ? html`<h2>Responses</h2>` : ""}
    ${page.threads.map((thread) => rendercomments(thread, page))}
  </div>`;

const body = (comment: ForumComment) => postBody(comment.body, isByExpert(comment) ? "answer" : "none");

/**
 * The list is empty when the date yields no time. The callers join it with " | ", so a comment
 * then shows its age alone, without a stray separator.
 */
function dateAndTime({ date }: ForumComment): string[] {
  const time = postTime(date);
  return time === undefined ? [] : [getDateFormated(time), getTime(time)];
}

function rendercomments(comment: Threaded<ForumComment>, page: Page) {
  const count = `${comment.replies.length} Replies`;
  const reply = (event: Event) => {
    // The button lies inside the clickable row. Without this, a click on it would open or close
    // the replies too.
    event.stopPropagation();
    page.reply(comment.cid);
  };
  // The list of replies has to stay the next sibling of the clickable row, because the toggle
  // handler looks for it there. Its hidden state at the start matches aria-expanded="false" on the
  // count. That count is a button without a handler of its own: its click bubbles up to the row.
  return html`
    <article class="card forum_comment ${hasExpertMark(comment) ? "by_expert" : ""}">
      <div class="forum_card" @click=${(event: Event) => page.toggleThread(event.currentTarget as Element)}>
        ${body(comment)}
        <div class="forum_line">
          ${avatar(comment)}
          <div class="comment_author">
            <p>
              ${comment.username} ${hasExpertMark(comment) ? html`<b>(${EXPERT})</b>` : "replied"} -
              ${comment.replies.length ? html`<button type="button" class="link" aria-expanded="false">${count}</button>` : count}
            </p>
            <p class="soft">${[...dateAndTime(comment), postAge(comment.date)].join(" | ")}</p>
          </div>
          ${
            page.mayReplyTo(comment)
              ? html`<button type="button" class="icon_button" aria-label="Reply to this comment" @click=${reply}>${icon("reply")}</button>`
              : ""
          }
        </div>
      </div>
      ${comment.replies.length ? html`<ul class="forum_replies" hidden>${comment.replies.map(renderreplycomments)}</ul>` : ""}
    </article>`;
}

/**
 * Replies are drawn flat, without a click handler, since nothing opens below them.
 */
const renderreplycomments = (reply: ForumComment) => html`
  <li class=${hasExpertMark(reply) ? "by_expert" : ""}>
    ${body(reply)}
    <p class="soft">
      <span>${hasExpertMark(reply) ? html`<b>By expert,</b>` : `${reply.username} ,`} ${postAge(reply.date)}</span>
      <span>${dateAndTime(reply).join(" | ")}</span>
    </p>
  </li>`;
