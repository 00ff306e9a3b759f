/*
 * Posts a comment or a reply from a form with one text field and an optional picture. The target
 * is kept when the form is drawn, and serves both for the record and for reading the comments
 * again after the post. Fresh comments are put into the recorded question before the thread opens,
 * so the order of these two steps matters.
 */
import { html, type TemplateResult } from "lit-html";
import { POSTREPLY_TITLE } from "../../../config/forum";
import { CONTROLLER } from "../../../core/controller";
import { commentJson, removeSpace } from "../../../services/forum/postrecord";
import { sayPosted } from "../../../shell/forum/posting";
import { requireInternet } from "../../../shell/frame/online";
import { forumState } from "../state";
import { type Draft, PostFormView } from "./formview";

const PROMPT = "Type your reply here";

const postreply = (end: TemplateResult) => html`
  <div class="page narrow above_bar">
    <textarea id="reply_text" class="post_text" rows="8" placeholder=${PROMPT} aria-label=${PROMPT}></textarea>
    ${end}
  </div>`;

/** A comment on the question `nid` or, with `cid`, a reply to that comment. */
export class PostReplyView extends PostFormView<[nid: string, cid?: string]> {
  #to: { nid: string; cid?: string } = { nid: "" };

  override getTitle(): string {
    return POSTREPLY_TITLE;
  }

  protected override renderContent(nid: string, cid?: string): void {
    this.#to = { nid, cid };
    this.show(postreply(this.pictureAndPost()));
  }

  override onBack(): void {
    this.leave(openQuestion);
  }

  protected override onDoneButtonClick(): void {
    // The check comes before the text is read or a picture uploaded, so offline the form just
    // stays as it is.
    if (requireInternet()) super.onDoneButtonClick();
  }

  protected override getDraft(): (filepath?: string) => Draft {
    // Read at the tap, because the form may be gone when the upload ends.
    const typed = document.querySelector<HTMLTextAreaElement>("#reply_text")?.value ?? "";
    return (filepath) => {
      const text = filepath ? typed : removeSpace(typed);
      // A picture alone is enough for a reply; without one there must be text.
      if (!text && !filepath) return "Please type your reply.";
      const record = commentJson(this.#to.nid, text, this.#to.cid, filepath);
      return () => CONTROLLER.getService("AskanExpert").addComment(record);
    };
  }

  /** Where the question can't be read again, it opens as it was. */
  protected override onPosted(): void {
    const result = CONTROLLER.getService("AskanExpert").getCommentData(this.#to.nid);
    const question = forumState.QUESTIONS_WITH_DATA?.forumquestionswithcomments;
    if (typeof result !== "object") sayPosted();
    else if (question) question.comments = result.forumquestionswithcomments.comments;
    openQuestion();
  }
}

function openQuestion(): void {
  // Without a recorded question there is no thread to return to, so the list opens.
  const question = forumState.QUESTIONS_WITH_DATA;
  if (question) CONTROLLER.loadView("Comments", question);
  else CONTROLLER.loadView("ForumTopics");
}
