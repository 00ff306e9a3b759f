/*
 * Shows the institute's forum in a sandboxed iframe between the app's own header and footer.
 * Rendering asks externalForum for a signed address that includes class and stream, draws the
 * frame with it, and then connects the app's pictures to that frame.
 */
import { html } from "lit-html";
import { ASK_AN_EXPERT } from "../../../config/forum";
import { settings } from "../../../config/settings";
import { showProgress } from "../../../core/life/progress";
import { platform } from "../../../native";
import { renderForumHeader } from "../../../shell/forum/header";
import { MavrinView } from "../../../shell/frame/mavrinview";
import { leaveLanding, renderFooter } from "../../../shell/places/footer";
import { SITE_SANDBOX } from "../../../widgets/embedframe";
import { passImagesTo } from "../../../widgets/pictures";
import { externalForum } from "./address";
import "./frame.css";

const askanexpert = (path: string) =>
  html`<iframe id="myiFrame" title=${ASK_AN_EXPERT} sandbox=${SITE_SANDBOX} src=${path}></iframe>`;

/** The institute's own forum, between the app's header and footer. */
export class AskAnExpertView extends MavrinView {
  override render(): void {
    // Disposed when render returns or throws, so the indicator also ends if externalForum finds no
    // group.
    using _loading = showProgress();
    platform.setStatusAndNavigationBar(true);
    super.render();
  }

  protected override renderHeader(): void {
    renderForumHeader(ASK_AN_EXPERT);
  }

  protected override renderContent(): void {
    this.renderTemplate(askanexpert(externalForum({ withClass: true })), "content_wrapper");
    // The frame can be looked up only after the template is drawn; passImagesTo needs the element
    // itself.
    const frame = document.querySelector<HTMLIFrameElement>("#myiFrame");
    if (frame) passImagesTo(frame, settings.FORUM_SERVER_DOMAIN);
    renderFooter("AskAnExpert");
  }

  override onBack(): void {
    leaveLanding("AskAnExpert");
  }
}
