/*
 * Opens the video that a shared link names, or shows why it can't. The view draws a loader first,
 * then checks network and link, and takes a logged-in user's session and group into account.
 * Whoever has the group and the chapter goes straight to the player; the others get a page with
 * the poster and a way to buy, sign up or log in. The link travels through these steps as one
 * object, and a copy of it in CONTROLLER.origin tells later screens where the user came from.
 */
import { OBJECT_COURSE, OBJECT_GROUP } from "../../config/constants";
import { ERROR_MESSAGE } from "../../config/messages";
import { CONTROLLER } from "../../core/controller";
import { corvane_dialog_show } from "../../core/dialogs";
import { hideMenuIcons, replaceWrappers } from "../../core/dom/page";
import { extractQueryParam } from "../../core/markup/text";
import { readRecord } from "../../core/objectstore";
import type { VideoShareParams } from "../../core/origin";
import { reloadStartPage } from "../../core/startpage";
import { getVideoDurationFromSeconds } from "../../core/time/dates";
import { client, platform } from "../../native";
import { storedProducts } from "../../services/account/products";
import { Chapter, Group, type Resource } from "../../services/catalogue/records";
import { isSubscribedChapter } from "../../services/catalogue/subscriptions";
import { posterAddress } from "../../services/content/downloadrequest";
import { needsSignin } from "../../session/needssignin";
import { OBJECT_USER_GROUPS, setProductType, USER_PRODUCT_TYPE } from "../../session/session";
import { switchGroup } from "../../shell/entry/groupswitch";
import { isSignOnEnabled } from "../../shell/entry/signon";
import { closeOpen } from "../../shell/frame/back/back";
import { renderHeader } from "../../shell/frame/header";
import { MavrinView } from "../../shell/frame/mavrinview";
import { requireInternet } from "../../shell/frame/online";
import { callResourceView } from "../../shell/links/openers";
import { openSigninScreen } from "../../shell/start/firstscreen";
import { setUserProductType } from "../../shell/student/product";
import { showViews } from "../../widgets/controls/poster";
import { getBuyNowUrl } from "./storeaddress";
import { loader, logo, stopped, videoshare } from "./videoshare.templates";
import "./videoshare.css";

const NO_NETWORK =
  "Internet is required to play a shared video. Please check your Internet connection and try again.";
const INVALID_LINK = "The shared link is invalid. Please check the link and try again.";
/**
 * A link must carry all five; only undefined counts as missing, so an empty value passes this
 * check.
 */
const IDS = ["resourceid", "topicid", "chapterid", "subjectid", "groupid"] as const;

/** Milliseconds after which a screen that was to follow has evidently not come. */
const PATIENCE = 3000;

/** Where a shared link lands: the lecture at once for who has bought it, else its poster and a way in. */
export class VideoShareView extends MavrinView<[link: VideoShareParams]> {
  /**
   * Read once when the view is made, so that the header, the checks and the buttons all go by the
   * same answer.
   */
  readonly #isLoggedInUser = !needsSignin();

  override render(link: VideoShareParams): void {
    client.removeDialog();
    closeOpen("menu");
    replaceWrappers();
    // Without a login the header gets neither search nor the right-hand menu.
    renderHeader(logo, { search: this.#isLoggedInUser, rightMenu: this.#isLoggedInUser && { notes: false } });
    hideMenuIcons(["#back"]);
    this.renderTemplate(loader, "content_wrapper");
    // The loader shows before the page waits for the portal.
    this.after(100, () => this.renderContent(link));
  }

  /**
   * The order matters: network first, since all that follows needs the portal, then the link
   * itself, whose ids are read from there on. Each branch ends in a notice, the share page or the
   * player.
   */
  protected override async renderContent(given: VideoShareParams): Promise<void> {
    if (!platform.getNetworkState()) return this.giveUp(NO_NETWORK, reloadOnline);
    if (!given) return this.giveUp(ERROR_MESSAGE);
    if (IDS.some((key) => given[key] === undefined)) return this.giveUp(INVALID_LINK);
    const link = { ...given, showVideoShare: false };
    CONTROLLER.origin = { from: "VideoShare", link };

    if (this.#isLoggedInUser) takeUpSession();
    // Someone without a login, or whose products don't include the link's group, gets the share
    // page, and no group switch is tried for them.
    if (!this.#isLoggedInUser || !isGroupTaggedToUser(link.groupid)) return this.renderVideoShareView(link);
    if (!(await setUserDBGroup(link.groupid))) return this.offerWayOn();
    // The switch may take a while, and the user can have left this screen by then; without this
    // check the old view would go on to draw or play.
    if (this.life.aborted) return;
    if (!hasFullVideoAccess(link)) return this.renderVideoShareView(link);
    await this.playVideo(link);
    // Reached after playback has been asked for; the loader would otherwise stay for good if no
    // other screen took its place.
    this.offerWayOn();
  }

  override onBack(): void {
    platform.closeApplication();
  }

  /**
   * The notice is drawn beneath the dialog, so the page still has a button once the dialog is
   * gone. Unless the caller passes another step, the dialog leads to the start page.
   */
  private giveUp(reason: string, goOn = () => reloadStartPage()): void {
    this.renderTemplate(stopped, "content_wrapper");
    corvane_dialog_show(reason, goOn);
  }

  private offerWayOn(): void {
    this.after(PATIENCE, () => this.renderTemplate(stopped, "content_wrapper"));
  }

  /**
   * The record may be missing, in which case the title falls back to a general one and the
   * duration stays empty. The page is drawn before showViews is called, so that its elements
   * already exist.
   */
  private renderVideoShareView(link: VideoShareParams): void {
    const record = CONTROLLER.getService("Resource").findOnPortal(link.resourceid);
    const buyNowUrl = getBuyNowUrl(getGroupTitle(link.groupid));
    // Replaces the origin that renderContent set: the flag is now true and the address of the shop
    // is added, for the screens that are opened from this page.
    CONTROLLER.origin = { from: "VideoShare", link: { ...link, showVideoShare: true, buyNowUrl } };
    // The same preference that reloadOnline fills with the link for the start page.
    platform.setPreference("shareddata", "");
    const page = videoshare({
      resourceTitle: record?.title ?? "Shared video",
      resourceDuration: record?.duration ? getVideoDurationFromSeconds(record.duration) : "",
      poster: posterAddress(link.resourceid),
      isLoggedInUser: this.#isLoggedInUser,
      // The network is checked again at each press, as it may have gone since the page was drawn.
      // The record already found is handed on with the link.
      play: () => requireInternet() && this.playVideo(link, record),
      buy: () => requireInternet() && CONTROLLER.loadView("BuyNow"),
      signUp: () => {
        replaceWrappers();
        if (isSignOnEnabled()) CONTROLLER.loadView("SigninRedirect", { showSignUp: true });
        else CONTROLLER.loadView("Register");
      },
      logIn: () => {
        replaceWrappers();
        openSigninScreen();
      },
    });
    this.renderTemplate(page, "content_wrapper");
    showViews(link.resourceid, this.life);
  }

  private async playVideo(link: VideoShareParams, resourceData?: Resource): Promise<void> {
    // The ids change names on the way. The link's chapterid is the course and its topicid the
    // category, so in the parameters for UnsubscribedResource chapterid holds the link's topicid,
    // not its chapterid.
    const { groupid, subjectid: catid, chapterid: course, topicid: category, resourceid: video } = link;
    // A shared lecture is streamed, whatever the memory card holds.
    if (USER_PRODUCT_TYPE === "offline") setProductType("hybrid");
    // Only a logged-in user gets the ordinary resource view, which also receives the origin;
    // anyone else is sent to a screen of its own.
    if (this.#isLoggedInUser)
      return callResourceView({ groupid, catid, course, category, video, resourceData }, CONTROLLER.origin);
    const params = { groupid, catid, courseid: course, chapterid: category, resourceid: video, resourceData };
    CONTROLLER.loadView("UnsubscribedResource", params);
  }
}

/** The start page opens the link once there is a network, and otherwise goes on without it. */
function reloadOnline(): void {
  // Asked anew when the dialog is answered, since the network may have come back meanwhile. Only
  // then is the link stored before the reload.
  if (platform.getNetworkState()) {
    platform.setPreference("shareddata", CONTROLLER.getVariable("shareddata") ?? "");
  }
  reloadStartPage();
}

/** An app that a link has started has yet to see what was bought, and to renew the session on the portal. */
function takeUpSession(): void {
  setUserProductType();
  // The session is renewed only if the page's address has no ftl parameter.
  if (extractQueryParam().ftl === undefined) CONTROLLER.getService("User").loginRedirect();
}

function isGroupTaggedToUser(groupid: string): boolean {
  // One product that lists the group is enough.
  const products = storedProducts();
  return products.some(({ groups }) => groups.includes(groupid));
}

/** False when the switch has failed, or goes on over the start page, which then finds the link again. */
async function setUserDBGroup(groupid: string): Promise<boolean> {
  // No switch is needed when the group is already among the user's, nor is one tried when that
  // list is empty.
  if (!OBJECT_USER_GROUPS.length || OBJECT_USER_GROUPS.includes(groupid)) return true;
  // Turns true only if switchGroup calls open before its promise settles; in every other outcome
  // the caller gets false and offers a way on.
  let isOpen = false;
  await switchGroup(groupid, {
    institute: "dorvik",
    open: () => {
      isOpen = true;
    },
    handOff: { shareddata: CONTROLLER.getVariable("shareddata") ?? "" },
  });
  return isOpen;
}

/**
 * A chapter that the device has no record of is judged as a paid one, so it is not given away
 * merely because its price is unknown.
 */
function hasFullVideoAccess({ subjectid, chapterid }: VideoShareParams): boolean {
  // One that is newer than the device's content may have its price.
  const chapter = readRecord(OBJECT_COURSE, chapterid, Chapter) ?? { nid: chapterid, price: "paid" };
  return isSubscribedChapter(subjectid, chapter);
}

function getGroupTitle(groupid: string): string {
  // The device's own records come first, and the service is asked only if they lack the group. If
  // both do, the title is empty.
  const group =
    readRecord(OBJECT_GROUP, groupid, Group) ?? CONTROLLER.getService("Group").getGroupFromId(groupid);
  return group ? group.title : "";
}
