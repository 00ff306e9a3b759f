/*
 * Shows pages of the portal in frames, and the learner's badges as a list. FramedView does the
 * drawing for the framed screens: a subclass only supplies the frame's id, its address and, if
 * wanted, a patience, while the title comes from getTitle, so screen and frame agree. The frame is
 * tied to the view's life signal. The badges screen fetches nothing itself and draws what it is
 * loaded with.
 */
import { html } from "lit-html";
import { PORTAL_SERVER_DOMAIN } from "../../config/addresses";
import { turnTo } from "../../core/dom/orientation";
import { disableZoom, enableZoom } from "../../core/dom/page";
import { notice } from "../../core/markup/notice";
import { safeHtml } from "../../core/markup/safehtml";
import { type Frame, portalFrame, portalPage, signed } from "../base/portalframe";
import { MY_PROFILE_TITLE } from "../config/constants";
import { YOU_HAVE_NO_BADGES_EARNED } from "../config/messages";
import { settings } from "../config/settings";
import { PageView } from "./pageview";
import "./portalpages.css";

/**
 * The user parameter is there because openWithUser hands a record to the view it loads.
 * renderContent takes no argument, so the record isn't used for the frame.
 */
abstract class FramedView extends PageView<[user?: unknown]> {
  protected abstract frame(): Omit<Frame, "title">;

  protected override renderContent(): void {
    const frame = portalFrame({ ...this.frame(), title: this.getTitle() }, this.life);
    this.renderTemplate(html`${frame}`, "content_wrapper");
  }
}

export class MyProfileView extends FramedView {
  override getTitle(): string {
    return MY_PROFILE_TITLE;
  }

  protected frame() {
    const own = settings.PROFILE_PATH;
    // A build's own profile path is signed as it stands; without one, the portal's settings page
    // is shown.
    const src = own ? signed(own) : portalPage("/user/profile/settings", { dialog: true, api: true });
    return { id: "flash_iframe", src, patience: 5000 };
  }
}

export class UserCertificateView extends FramedView {
  override getTitle(): string {
    return settings.CERTIFICATES_TITLE;
  }

  protected frame() {
    const src = portalPage(settings.USER_CERTIFICATE_URL, { dialog: true });
    return { id: "usercertificate_content", src, patience: 2000 };
  }

  protected override setCustomStyles(): void {
    enableZoom();
    // Zoom is enabled for this screen only, so it has to go when the view's life ends. Otherwise
    // it would stay on for the screens that follow.
    this.life.addEventListener("abort", disableZoom);
  }

  override onBack(): void {
    // Going back is handed to turnTo as a callback, so it waits for turnTo to call it. The arrow
    // function keeps the method's super.
    turnTo("portrait", () => super.onBack(), this.life);
  }
}

export class UserFaqView extends FramedView {
  override getTitle(): string {
    return "FAQ's";
  }

  protected frame() {
    return { id: "faq_content", src: portalPage("/faq", { dialog: true }), patience: 2000 };
  }
}

export class GlossaryView extends FramedView {
  override getTitle(): string {
    return "Glossaries";
  }

  protected frame() {
    return { id: "glossary_content", src: portalPage("/glossary", { dialog: true }), patience: 2000 };
  }
}

export class DownloadsView extends FramedView {
  override getTitle(): string {
    return "Downloads";
  }

  protected frame() {
    return { id: "usercertificate_content", src: portalPage(settings.DOWNLOADS_URL), patience: 2000 };
  }
}

export class HelpView extends FramedView {
  override getTitle(): string {
    return "Help";
  }

  protected frame() {
    // The height follows from the width at 16 to 9: a window 340 wide gives a width of 320 and a
    // height of 180.
    const width = window.innerWidth - 20;
    const page = settings.HP_HELP_URL || `${PORTAL_SERVER_DOMAIN}/help?dialog=true`;
    // The sizes are joined on with "&", so the address must already have a query. The default has
    // one, and a configured HP_HELP_URL needs one too.
    return { id: "home_help", src: `${page}&width=${width}&height=${(width * 9) / 16}` };
  }
}

/**
 * openBadges loads this view only with a list and deals with failures itself, so an empty list
 * here means that none are earned.
 */
export class MyBadgesView extends PageView<[badges: { body: string }[]]> {
  override getTitle(): string {
    return settings.TITLE_BADGES;
  }

  protected override renderContent(badges: { body: string }[]): void {
    this.renderTemplate(badges.length ? mybadges(badges) : noBadges(), "content_wrapper");
  }
}

/**
 * The bodies are markup. Put in directly, lit-html would show their tags as text, hence the step
 * through safeHtml.
 */
const mybadges = (badges: { body: string }[]) => html`
  <ul class="page lists badges">${badges.map(({ body }) => html`<li class="card">${safeHtml(body, "content")}</li>`)}</ul>`;

const noBadges = () => notice("star", YOU_HAVE_NO_BADGES_EARNED);
