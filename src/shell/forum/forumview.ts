import type { TemplateResult } from "lit-html";
import { ASKANEXPERT_TITLE } from "../../config/forum";
import { INTERNET_ERROR } from "../../config/messages";
import { settings } from "../../config/settings";
import { CONTROLLER } from "../../core/controller";
import { corvane_dialog_show } from "../../core/dialogs";
import { scrollPage } from "../../core/dom/page";
import { showProgress } from "../../core/life/progress";
import { notLoaded } from "../../core/markup/notice";
import { View } from "../../core/view";
import { closeOpen } from "../frame/back/back";
import { requireInternet } from "../frame/online";
import { renderForumHeader } from "./header";
import "../../widgets/forum/posts.css";

/** Base of the screens on which students read and write posts, on a page of their own or within a chapter. */
export abstract class ForumView<P extends unknown[] = []> extends View {
  protected readonly needsNetwork: boolean = true;
  #isLeaving = false;

  override render(...params: P): void {
    // Within a chapter the screens before this one stay alive, but only the chapter's own should.
    const before = CONTROLLER.activeView;
    if (before !== this && before instanceof ForumView) before.end();
    closeOpen("menu");
    scrollPage();
    if (!this.staysWithin) document.getElementById("footer_wrapper")?.classList.add("hidden");
    this.renderHeader();
    if (this.needsNetwork && !requireInternet())
      return this.show(notLoaded(INTERNET_ERROR, () => this.render(...params)));
    using _loading = showProgress();
    this.renderContent(...params);
  }

  override get staysWithin(): boolean {
    return activeChapter() !== "" && document.getElementById("chapter_content_wrapper") !== null;
  }

  getTitle(): string {
    return ASKANEXPERT_TITLE;
  }

  protected abstract renderContent(...params: P): void;

  protected renderHeader(signs?: TemplateResult): void {
    if (settings.RENDER_FORUM_HEADERFILE) renderForumHeader(this.getTitle(), signs);
  }

  protected show(content: TemplateResult): void {
    this.renderTemplate(content, this.staysWithin ? "chapter_content_wrapper" : "content_wrapper");
  }

  /** Back to another screen of the forum. Also without network, or the student could never leave. */
  protected leave(open: () => void): void {
    if (this.#isLeaving) return;
    this.#isLeaving = true;
    this.after(300, open);
  }
}

/** The chapter that the forum is narrowed to; "" for the whole forum. */
export function activeChapter(): string {
  return CONTROLLER.place.courseid;
}

/** Only a notification's own question leads out to the subjects; one that is opened from the list leads back to it. */
export function stayInForum(): void {
  if (CONTROLLER.origin.from === "Notifications") CONTROLLER.origin = { from: "AllSubjects" };
}

/** Whether the portal lets the student write. Where it doesn't, they read its reason. */
export function mayPost(): boolean {
  const answer = CONTROLLER.getService("Settings").isFunctionalityExist("forum");
  if (answer !== "true") corvane_dialog_show(answer);
  return answer === "true";
}
