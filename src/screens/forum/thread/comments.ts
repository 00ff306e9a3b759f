/*
 * Shows one question with its threads, and leads on to the reply form and to the experts' answers.
 * The question goes into the shared forumState before it is drawn, since the way back from other
 * screens reads it there. The mode and filter of the list travel along with it, so that the list
 * can open again as it was left.
 */
import { QUESTION_TITLE } from "../../../config/forum";
import { settings } from "../../../config/settings";
import { CONTROLLER } from "../../../core/controller";
import { filterAllComments, isAnswered, isByExpert } from "../../../services/forum/thread";
import { OBJECT_USER_ID } from "../../../session/session";
import { mayPost } from "../../../shell/forum/forumview";
import { requireInternet } from "../../../shell/frame/online";
import { AskanExpertView } from "../forumview";
import { forgetList, forumState, type OpenQuestion } from "../state";
import { commentCount, question_with_comments } from "./comments.templates";
import "./comments.css";

/** A question with what others have said. */
export class CommentsView extends AskanExpertView<[OpenQuestion]> {
  override render(params: OpenQuestion): void {
    forumState.QUESTIONS_WITH_DATA = params;
    super.render(params);
  }

  override getTitle(): string {
    return QUESTION_TITLE;
  }

  protected override renderContent(params: OpenQuestion): void {
    const question = params.forumquestionswithcomments;
    const { nid, comments } = question;
    // Takes the length of the list as it came, before it is grouped, so replies count as well as
    // the comments they belong to.
    this.renderHeader(commentCount(comments.length));
    this.show(
      question_with_comments({
        question,
        threads: filterAllComments(comments),
        openAnswers: isAnswered(comments) ? () => showOnlyExpertAnswers(params) : undefined,
        // Whether the student may post is asked on the click, not while drawing. With nid alone
        // the form answers the question, with a cid as well it answers that comment.
        comment: () => mayPost() && CONTROLLER.loadView("PostReply", nid),
        mayReplyTo: ({ uid }) => settings.REPLY_ENABLE_TO_ALL || uid === OBJECT_USER_ID,
        reply: (cid) => requireInternet() && CONTROLLER.loadView("PostReply", nid, cid),
        toggleThread: getCommentReplies,
      }),
    );
  }

  override onBack(): void {
    // After a notification the way back goes to the subjects, and the list's banner and chapters
    // are reset. Otherwise they are kept for the list that opens again.
    if (CONTROLLER.origin.from !== "Notifications")
      return this.leave(() => CONTROLLER.loadView("ForumTopics", forumState.QUESTIONS_WITH_DATA));
    CONTROLLER.loadView("AllSubjects");
    forgetList();
  }
}

/**
 * The rest pattern takes the question out and keeps mode and subjects, which the answers screen
 * needs for its own way back.
 */
function showOnlyExpertAnswers({ forumquestionswithcomments: { comments }, ...place }: OpenQuestion): void {
  const expertanswers = comments.filter(isByExpert);
  if (requireInternet()) CONTROLLER.loadView("ExpertAnswer", { ...place, expertanswers, view: "Comments" });
}

/** Opens or closes the replies below a comment's row. */
function getCommentReplies(row: Element): void {
  const replies = row.nextElementSibling;
  if (!replies) return;
  // toggleAttribute returns whether the attribute is there afterwards, so its opposite says
  // whether the replies are open now.
  const isOpen = !replies.toggleAttribute("hidden");
  row.querySelector("[aria-expanded]")?.setAttribute("aria-expanded", String(isOpen));
  if (isOpen) row.parentElement?.scrollIntoView({ behavior: "smooth" });
}
