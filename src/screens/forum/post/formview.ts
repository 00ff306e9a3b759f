import { html } from "lit-html";
import { ERROR_MESSAGE, POST_QUESTION_OR_COMMENT_ERROR_MESSAGE } from "../../../config/messages";
import { corvane_dialog_show } from "../../../core/dialogs";
import { iconButton } from "../../../core/icons";
import { client } from "../../../native";
import type { PostResult } from "../../../services/forum/service";
import { requireInternet } from "../../../shell/frame/online";
import { onAccessDenied } from "../../../shell/student/denied";
import { Attachment } from "../../../widgets/forum/attachment";
import { AskanExpertView } from "../forumview";
import "./form.css";

/** What sends a post, or the text that says what it still lacks. */
export type Draft = (() => PostResult) | string;

/** A form that posts a text and a picture, one post at a time. After a refusal all is as it was. */
export abstract class PostFormView<P extends unknown[] = []> extends AskanExpertView<P> {
  protected readonly attachment = new Attachment(this.life);
  #isPosting = false;

  /** `filepath` is the picture's address on the portal. */
  protected abstract getDraft(filepath?: string): Draft;

  protected abstract onPosted(): void;

  /** The lower end of the form. */
  protected pictureAndPost() {
    return html`
      ${this.attachment.element}
      <div class="post_bar">
        ${iconButton("attach_image", "attach", "Attach a picture", () => this.attachment.renderAttachFile())}
        <button type="button" class="button accent" @click=${() => this.onDoneButtonClick()}>POST</button>
      </div>`;
  }

  protected onDoneButtonClick(): void {
    if (this.#isPosting) return;
    if (!this.attachment.isThere) return this.send();
    if (!requireInternet()) return;
    this.#isPosting = true;
    this.attachment.uploadFileifImagePath((filepath) => {
      this.#isPosting = false;
      if (filepath) this.send(filepath);
      else corvane_dialog_show(ERROR_MESSAGE);
    });
  }

  private send(filepath?: string): void {
    const draft = this.getDraft(filepath);
    if (typeof draft === "string") return corvane_dialog_show(draft);
    if (!requireInternet()) return;
    this.#isPosting = true;
    // The indicator has to show before the page stands still. Nothing can be typed behind it.
    client.showProgressBar("Loading...");
    this.after(500, () => {
      const result = draft();
      this.#isPosting = result === "true";
      if (result === "true") this.onPosted();
      else if (result === 403) onAccessDenied();
      else corvane_dialog_show(typeof result === "number" ? POST_QUESTION_OR_COMMENT_ERROR_MESSAGE : result);
      client.closeProgressBar();
    });
  }
}
