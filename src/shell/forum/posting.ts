import { ERROR_MESSAGE } from "../../config/messages";
import { corvane_dialog_show } from "../../core/dialogs";
import { client } from "../../native";
import type { Attachment } from "../../widgets/forum/attachment";
import { requireInternet } from "../frame/online";
import { onAccessDenied } from "../student/denied";

/** Sends a post: "true", 403 for a student who is shut out, or the text of a refusal. */
export type Post = () => string | 403;

/** Posts a text and a picture, one post at a time. After a refusal all is as it was. */
export class Posting {
  #isBusy = false;

  constructor(
    private readonly life: AbortSignal,
    private readonly attachment: Attachment,
    private readonly onDenied: () => void = onAccessDenied,
  ) {}

  /** Goes on with the picture's address on the portal, or at once where there is no picture. */
  upload(goOn: (filepath?: string) => void): void {
    if (this.#isBusy) return;
    if (!this.attachment.isThere) return goOn();
    if (!requireInternet()) return;
    this.#isBusy = true;
    this.attachment.uploadFileifImagePath((filepath) => {
      this.#isBusy = false;
      if (filepath) goOn(filepath);
      else corvane_dialog_show(ERROR_MESSAGE);
    });
  }

  /** After a post that went through, nothing more is sent until `reset`. */
  send(post: Post, onPosted: () => void): void {
    if (this.#isBusy || !requireInternet()) return;
    this.#isBusy = true;
    // The indicator has to show before the page stands still. Nothing can be typed behind it.
    client.showProgressBar("Loading...");
    setTimeout(() => {
      if (this.life.aborted) return;
      try {
        const result = post();
        this.#isBusy = result === "true";
        if (result === "true") onPosted();
        else if (result === 403) this.onDenied();
        else corvane_dialog_show(result);
      } finally {
        client.closeProgressBar();
      }
    }, 500);
  }

  reset(): void {
    this.#isBusy = false;
    this.attachment.remove();
  }
}
