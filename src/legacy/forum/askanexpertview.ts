import { html, type TemplateResult } from "lit-html";
import { onSwipe, type Swipes } from "../../core/dom/swipe";
import { settings } from "../../generic/config/settings";
import { hideChat } from "../../native/chat";
import { ForumView } from "../../shell/forum/forumview";
import "./forum.css";

export abstract class AskanExpertView<P extends unknown[] = []> extends ForumView<P> {
  override render(...params: P): void {
    if (settings.ZOPIM_CHAT_ENABLE) hideChat();
    super.render(...params);
  }

  /** A chapter keeps its own header, less what its task tab has put there. */
  protected override renderHeader(signs?: TemplateResult): void {
    if (this.staysWithin) document.getElementById("task_list_wrapper")?.remove();
    else super.renderHeader(signs);
  }

  /** Swipes on the content are the forum's. Only a right swipe that it has no use for reaches a chapter around it. */
  protected showSwipeable(content: unknown, swipes: Swipes): void {
    this.show(html`<div id="askanexpert_wrapper">${content}</div>`);
    const area = document.getElementById("askanexpert_wrapper");
    if (!area) return;
    let isPassedOn = false;
    const right: Swipes["right"] = swipes.right ?? (() => (isPassedOn = true));
    onSwipe(area, { ...swipes, right }, this.life);
    this.listen(area, "touchend", (event) => {
      if (!isPassedOn) event.stopPropagation();
      isPassedOn = false;
    });
  }
}
