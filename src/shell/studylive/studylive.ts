/*
 * Draws a page that presents live online classes: a fixed list of cards, an embedded video and a
 * button that rings a configured number. The network state is read when the content is rendered
 * and decides between the video and a notice about the connection. Buying runs apart from the
 * template: it asks for a connection first, then leaves for the portal's login redirect with the
 * course page as the `path` to go on to.
 */
import { html } from "lit-html";
import { SERVER_DOMAIN } from "../../config/addresses";
import { STUDY_LIVE } from "../../config/constants";
import { INTERNET_ERROR } from "../../config/messages";
import { settings } from "../../config/settings";
import { CONTROLLER } from "../../core/controller";
import { corvane_dialog_show } from "../../core/dialogs";
import { type IconName, icon } from "../../core/markup/icons";
import { notice } from "../../core/markup/notice";
import { portalAddress } from "../../core/portal";
import { platform } from "../../native";
import { OBJECT_USER_ID } from "../../session/session";
import { embedFrame } from "../../widgets/embedframe";
import { MavrinView } from "../frame/mavrinview";
import { requireInternet } from "../frame/online";
import "./studylive.css";

/**
 * Each pair is the icon's name and the words beside it; the cards stand in this order.
 */
const PANELS: [IconName, string][] = [
  ["user", "Live Classes by Delhi Dorvik Faculty"],
  ["ask", "Live Doubt Clarification Sessions"],
  ["camera", "Recording of all Lectures"],
  ["book", "Printed Study Material"],
  ["test", "Pratice Test / Quizzes / Kivro"],
  ["learn", "Study at Comfort of Home"],
];

/** Tells of the institute's live classes. */
export class StudyLiveView extends MavrinView {
  override getTitle(): string {
    return STUDY_LIVE;
  }

  protected override getHeader() {
    // `as const` keeps the type at the literal `false`, which would widen to `boolean` in an
    // inferred return type.
    return { search: false, rightMenu: false as const };
  }

  protected override renderContent(): void {
    this.renderTemplate(studylive(platform.getNetworkState()), "content_wrapper");
  }

  override onBack(): void {
    CONTROLLER.loadView("AllSubjects");
  }

  /** Signs the student in on the portal, which then shows its courses. */
  override handleBuyNowClick(): void {
    // When this gives false, nothing below runs: no address is built and the page stays.
    if (!requireInternet()) return;
    // Built at the click, so the user's id and the settings are those of that moment.
    const query = {
      uid: OBJECT_USER_ID,
      auth: settings.AUTH_ENABLED,
      login_history_update: false,
      useractive: true,
      path: `${SERVER_DOMAIN()}/buynow/course?app=true`,
    };
    // Covers the building of the address as well as the navigation. Nothing is awaited, so only
    // what is thrown at once reaches the message.
    try {
      platform.navigate(portalAddress(`${SERVER_DOMAIN()}/api/login/redirect`, query));
    } catch {
      corvane_dialog_show("Something went wrong. Please check your internet connection and try again");
    }
  }
}

/**
 * A `const` may stand below the class that uses it because `renderContent` runs after the module
 * has been evaluated.
 */
const studylive = (isOnline: boolean) => html`
  <main class="page lists study_live">
    <header class="notice">
      ${icon("play")}
      <h2>Live Online Learning Program</h2>
      <p>Bringing Dorvik Classroom to your Home</p>
    </header>
    <ul class="grid">
      ${PANELS.map(([drawing, title]) => html`<li class="card">${icon(drawing)}${title}</li>`)}
    </ul>
    ${
      isOnline
        ? embedFrame("player", STUDY_LIVE, settings.STUDY_LIVE_VIDEO_URL)
        : notice("offline", INTERNET_ERROR)
    }
    <button type="button" id="call-outer-wrapper" class="button accent"
      @click=${() => platform.makeCall(settings.STUDY_LIVE_NUMBER)}>${icon("phone")}KNOW MORE</button>
  </main>`;
