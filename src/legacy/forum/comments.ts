/*
 * Shows a forum question with its comments, as a Thread that works by the QUESTION rules. The view
 * keeps the list position that came with the question, so that the list can open where the learner
 * left it. From a notification, back leads to the subjects instead. With unsent input, a right
 * swipe first asks whether to send it.
 */
import { html, nothing } from "lit-html";
import { EXPERT } from "../../config/forum";
import { openChoices } from "../../core/dialogs";
import { settings } from "../../generic/config/settings";
import { CONTROLLER } from "../../generic/controller";
import { removeSpace } from "../../services/forum/postrecord";
import type { ForumComment, ForumQuestion } from "../../services/forum/records";
import { hasExpertMark, isAnswered, isByExpert } from "../../services/forum/thread";
import { OBJECT_USER_ID } from "../../session/session";
import { mayPost, stayInForum } from "../../shell/forum/forumview";
import { requireInternet } from "../../shell/frame/online";
import { postAge } from "../../widgets/forum/author";
import { postBody } from "../../widgets/forum/body";
import { Thread, type ThreadKind } from "../posts/thread";
import { commentCount } from "../posts/thread.templates";
import { AskanExpertView } from "./askanexpertview";
import type { ListPosition } from "./list/request";
import { expertMark, stripe } from "./templates";

interface OpenQuestion extends ListPosition {
  forumquestionswithcomments: ForumQuestion;
}

/** A question with its comments. */
export class CommentsView extends AskanExpertView<[OpenQuestion]> {
  /**
   * Read once, when the view is made, so a later change of the origin doesn't alter where back
   * leads from this thread.
   */
  readonly #isFromNotification = CONTROLLER.origin.from === "Notifications";
  #PARAMS: ListPosition | undefined;

  override render(params: OpenQuestion): void {
    // The question is split off; the rest is the position that ForumTopics takes back.
    const { forumquestionswithcomments: _, ...position } = params;
    this.#PARAMS = position;
    // While it is set, "Ok" on any message leads to the subjects.
    stayInForum();
    super.render(params);
  }

  protected override renderContent({ forumquestionswithcomments }: OpenQuestion): void {
    const thread = new Thread(this.life, forumquestionswithcomments, QUESTION);
    this.showSwipeable(thread.element, { right: () => this.onSwipeRight(thread) });
  }

  override onBack(): void {
    if (this.#isFromNotification) CONTROLLER.loadView("AllSubjects");
    else this.leave(() => CONTROLLER.loadView("ForumTopics", this.#PARAMS));
  }

  private onSwipeRight(thread: Thread<ForumQuestion>): void {
    // Without unsent input a swipe is the same as back.
    if (!thread.hasUnsent) return this.onBack();
    // Handed to submit as what follows, and run at once on Cancel. Either way the list opens only
    // when requireInternet allows it.
    const leave = () => this.onConfirmButtonSwipe();
    openChoices("Are you sure, you want to submit your comment?", {
      Ok: () => thread.submit(leave),
      Cancel: leave,
    });
  }

  private onConfirmButtonSwipe(): void {
    if (requireInternet()) CONTROLLER.loadView("ForumTopics", this.#PARAMS);
  }
}

const question_with_comments = (question: ForumQuestion) => html`
  <article class="card post_card" style=${stripe(question)}>
    <p class="soft"><b>${question.username}</b> · ${postAge(question.created_date)}</p>
    ${postBody(question.body, "anywhere")}
    <footer>
      ${commentCount(question.comments.length)} ${isAnswered(question.comments) ? expertMark(`${EXPERT} Answered`) : nothing}
    </footer>
  </article>`;

const rendercomments = (comment: ForumComment) => html`
  <p class="soft">
    by <b>${comment.username}</b> · ${postAge(comment.date)} ${hasExpertMark(comment) ? expertMark(EXPERT) : nothing}
  </p>
  ${postBody(comment.body, isByExpert(comment) ? "answer" : "none")}`;

const QUESTION: ThreadKind<ForumQuestion> = {
  head: question_with_comments,
  entry: rendercomments,
  mayComment: mayPost,
  // Unless the setting opens replies to all, learners can reply only to their own comments.
  mayReplyTo: ({ uid }) => settings.REPLY_ENABLE_TO_ALL || uid === OBJECT_USER_ID,
  clean: removeSpace,
  send: (request) => CONTROLLER.getService("AskanExpert").addComment(request),
  // Whatever isn't an object gives undefined, so the thread gets a question or nothing.
  reload(nid) {
    const result = CONTROLLER.getService("AskanExpert").getCommentData(nid);
    return typeof result === "object" ? result.forumquestionswithcomments : undefined;
  },
};
