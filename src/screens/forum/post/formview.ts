import { html } from "lit-html";
import { POST_QUESTION_OR_COMMENT_ERROR_MESSAGE } from "../../../config/messages";
import { corvane_dialog_show } from "../../../core/dialogs";
import { iconButton } from "../../../core/markup/icons";
import { inWords, type PostResult } from "../../../services/forum/service";
import { Posting } from "../../../shell/forum/posting";
import { Attachment } from "../../../widgets/forum/attachment";
import { AskanExpertView } from "../forumview";
import "./form.css";

/** What sends a post, or the text that says what it still lacks. */
export type Draft = (() => PostResult) | string;

/** A form that posts a text and a picture, one post at a time. After a refusal all is as it was. */
export abstract class PostFormView<P extends unknown[] = []> extends AskanExpertView<P> {
  protected readonly attachment = new Attachment(this.life);
  readonly #posting = new Posting(this.life, this.attachment);

  /** Makes the post from what is typed now. `filepath` is the picture's address on the portal, which comes later. */
  protected abstract getDraft(): (filepath?: string) => Draft;

  protected abstract onPosted(): void;

  /** The lower end of the form. */
  protected pictureAndPost() {
    return html`
      ${this.attachment.element}
      <div class="bottom_bar">
        ${iconButton("attach_image", "attach", "Attach a picture", () => this.attachment.renderAttachFile())}
        <button type="button" class="button accent" @click=${() => this.onDoneButtonClick()}>POST</button>
      </div>`;
  }

  protected onDoneButtonClick(): void {
    const draftWith = this.getDraft();
    this.#posting.upload((filepath) => {
      const draft = draftWith(filepath);
      if (typeof draft === "string") corvane_dialog_show(draft);
      else
        this.#posting.send(
          () => inWords(draft(), POST_QUESTION_OR_COMMENT_ERROR_MESSAGE),
          () => this.onPosted(),
        );
    });
  }
}
