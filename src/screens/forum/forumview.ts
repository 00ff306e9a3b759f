import { html, type TemplateResult } from "lit-html";
import { ASKANEXPERT_TITLE } from "../../config/forum";
import { INTERNET_ERROR } from "../../config/messages";
import { settings } from "../../config/settings";
import { CONTROLLER } from "../../core/controller";
import { corvane_dialog_show } from "../../core/dialogs";
import { icon } from "../../core/icons";
import { View } from "../../core/view";
import { client } from "../../native";
import { closeOpen } from "../../shell/frame/back";
import { requireInternet } from "../../shell/frame/online";
import { navigation } from "../../shell/start/startpage";
import { externalForum } from "./external/address";
import { renderForumHeader } from "./header";
import "./forum.css";

const offline = (retry: () => void) => html`
  <section class="notice">
    ${icon("offline")}<p>${INTERNET_ERROR}</p>
    <button type="button" class="button" @click=${retry}>Try again</button>
  </section>`;

/** Base of the app's own forum. Where the institute runs a forum of its own, each screen leads there instead. */
export abstract class AskanExpertView<P extends unknown[] = []> extends View {
  #isLeaving = false;

  override render(...params: P): void {
    if (settings.FORUM_MODE === "QRC") return loadQRC();
    // Within a chapter the screens before this one stay alive, but only the chapter's own should.
    const before = CONTROLLER.activeView;
    if (before !== this && before instanceof AskanExpertView) before.end();
    closeOpen("menu");
    document.getElementById("wrapper")?.scrollTo(0, 0);
    if (!this.staysWithin) document.getElementById("footer_wrapper")?.classList.add("hidden");
    this.renderHeader();
    if (!requireInternet()) return this.show(offline(() => this.render(...params)));
    client.showProgressBar("Loading...");
    this.renderContent(...params);
    client.closeProgressBar();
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

  /** Back to another screen of the forum, all of which need the network. */
  protected leave(open: () => void): void {
    if (this.#isLeaving || !requireInternet()) return;
    this.#isLeaving = true;
    this.after(300, open);
  }
}

function loadQRC(): void {
  const address = externalForum({ withClass: false });
  client.closeProgressBar();
  navigation.open(address);
}

/** The chapter that the forum is narrowed to; "" for the whole forum. */
export function activeChapter(): string {
  return CONTROLLER.getVariable("activecourseid") ?? "";
}

/** Whether the portal lets the student write. Where it doesn't, they read its reason. */
export function mayPost(): boolean {
  const answer = CONTROLLER.getService("Settings").isFunctionalityExist("forum");
  if (answer !== "true") corvane_dialog_show(answer);
  return answer === "true";
}
