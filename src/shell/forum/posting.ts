import { ERROR_MESSAGE } from "../../config/messages";
import { corvane_dialog_show } from "../../core/dialogs";
import { showProgress } from "../../core/life/progress";
import type { Attachment } from "../../widgets/forum/attachment";
import { onAccessDenied } from "../entry/denied";
import { requireInternet } from "../frame/online";

/** Sends a post: "true", 403 for a student who is shut out, or the text of a refusal. */
export type Post = () => string | 403;

/** For a comment that is on the portal, but not in the thread on screen: the student would write it again. */
export const sayPosted = () =>
  corvane_dialog_show("Your comment has been posted. It will show when the page is loaded again.");

/** One that hasn't been answered yet. */
interface Upload {
  since: number;
  giveUp?: () => void;
}

const DOUBLE_TAP_MS = 1500;

/** Posts a text and a picture, one post at a time. After a refusal all is as it was. */
export class Posting {
  #isBusy = false;
  #upload: Upload | undefined;

  constructor(
    private readonly life: AbortSignal,
    private readonly attachment: Attachment,
    private readonly onDenied: () => void = onAccessDenied,
  ) {}

  /**
   * Goes on with the picture's address on the portal, or at once where there is no picture. An upload that was
   * given up is never answered, so a later tap takes its place.
   */
  upload(goOn: (filepath?: string) => void): void {
    if (this.#isBusy || (this.#upload && Date.now() - this.#upload.since < DOUBLE_TAP_MS)) return;
    this.#upload?.giveUp?.();
    this.#upload = undefined;
    if (!this.attachment.isThere) return goOn();
    if (!requireInternet()) return;
    const upload: Upload = { since: Date.now() };
    this.#upload = upload;
    upload.giveUp = this.attachment.uploadFileifImagePath((filepath) => {
      this.#upload = undefined;
      if (filepath) goOn(filepath);
      else corvane_dialog_show(ERROR_MESSAGE);
    });
  }

  /**
   * After a post that went through, nothing more is sent. One that was on its way when the student left is sent too, and
   * only `onPosted` is dropped.
   */
  send(post: Post, onPosted: () => void): void {
    if (this.#isBusy || !requireInternet()) return;
    this.#isBusy = true;
    // The indicator has to show before the page stands still. Nothing can be typed behind it.
    const progress = showProgress();
    setTimeout(() => {
      using _loading = progress;
      this.#isBusy = false;
      const result = post();
      this.#isBusy = result === "true";
      if (result === "true") !this.life.aborted && onPosted();
      else if (result === 403) this.onDenied();
      else corvane_dialog_show(result);
    }, 500);
  }
}
