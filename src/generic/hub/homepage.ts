/*
 * Puts the hub together from the build's data: optional group tabs, a top area with carousel or
 * video, the tiles and a side menu. Drawing first resets what earlier screens left behind, namely
 * scroll position, place, origin and product type, and then reads the data and renders. Tiles and
 * menu entries pass through the same filter and the same tap handler, which finds the operation by
 * the entry's onclick. Popups, menu and carousel are given the view's life.
 */
import { html } from "lit-html";
import { readRecord } from "../../core/objectstore";
import { client, platform } from "../../native";
import { guard } from "../../native/guard";
import { Group } from "../../services/catalogue/records";
import { OBJECT_USER_GROUPS } from "../../session/session";
import { renderHeader } from "../../shell/frame/header";
import { openSideMenu, opensOnSwipe } from "../../shell/frame/menus/sidemenu";
import { carousel } from "../../widgets/controls/carousel";
import { handleBuyNowClick } from "../access/buynow";
import { checkUserSubscription } from "../access/gate";
import { chapterState } from "../base/chapterstate";
import { platformView } from "../base/platformview";
import { forgetScrollPosition } from "../base/scrollposition";
import { selection_wrapper } from "../catalogue/allsubjects.templates";
import { activeGroup } from "../catalogue/subjectlist";
import { OBJECT_GROUP } from "../config/constants";
import type { Entry, HubData } from "../config/entries";
import { settings } from "../config/settings";
import { CONTROLLER } from "../controller";
import { checkMultipleParentGroups, getUserGroupsToBeShown } from "../groups/groups";
import { enterGroup, setUserProductType } from "../groups/product";
import { hubData, hubHeaderData } from "./data";
import { homepage, homeVideo, logo, sideMenu } from "./homepage.templates";
import { getCaurouselImagesOnGroups, getUserParentGroupTitle, isMainCourse } from "./keyword";
import { hubState } from "./state";
import { OPERATIONS } from "./tiles";
import { verifyMobilenumberOnOtp } from "./verification";

/** The hub: tiles and a side menu, both of which are data of the build. */
export class HomePageView extends platformView {
  override readonly isBeginning = true;
  readonly #run = guard("tile", ({ onclick }: Entry) => OPERATIONS[onclick]());

  protected override renderHeader(): void {
    const options = {
      menu: () => this.showMenu(),
      notifications: true,
      search: false,
      rightMenu: false as const,
    };
    // An empty title also falls back to the logo.
    renderHeader(hubHeaderData().title || logo(settings.PROJECT_TITLE), options);
    opensOnSwipe(options.menu, this.life);
  }

  protected override renderContent(): void {
    forgetScrollPosition();
    // Must come before setUserProductType, which reads the open group and chapter from
    // CONTROLLER.place.
    CONTROLLER.enter({});
    CONTROLLER.origin = { from: "AllSubjects" };
    chapterState.list = "AllSubjects";
    const data = hubData();
    const active = activeGroup();
    // The tests may have left a product type of their own.
    setUserProductType();
    const groups = groupsForTabs();
    // Without groups this stays undefined, which lit draws as nothing.
    const tabs = groups && selection_wrapper(groups, active, (nid) => this.onSelectedItemClick(nid));
    const enrol = settings.ENABLE_BUYNOW_TAB ? handleBuyNowClick : undefined;
    const hub = homepage({ top: this.#topArea(data), tiles: offered(data.data), run: this.#run, enrol });
    this.renderTemplate(html`${tabs}${hub}`, "content_wrapper");

    const verifies = settings.SHOW_MOBILE_VERIFICATION && settings.VERIFY_MOBILE_NUM_ON_OTP;
    // hubState lives outside the view, so a learner who has put the verification off isn't asked
    // again when the hub is redrawn.
    if (verifies && !hubState.isVerificationPutOff && platform.getNetworkState())
      verifyMobilenumberOnOtp(this.life);
  }

  protected override setCustomStyles(): void {
    checkUserSubscription();
    client.removeDialog();
  }

  override onBack(): void {
    platform.closeApplication();
  }

  showMenu(): void {
    openSideMenu(
      sideMenu(offered(hubHeaderData().data), this.#run, settings.HOME_MENU_CLICK_COLOR),
      this.life,
    );
  }

  /**
   * Changes place and product type without drawing the hub again, so the tabs are marked by hand:
   * for group 12 the tab with the id group_12 becomes selected and the others don't.
   */
  onSelectedItemClick(groupid: string): void {
    enterGroup({ groupid });
    for (const tab of document.querySelectorAll("#selection_wrapper > *")) {
      tab.setAttribute("aria-selected", String(tab.id === `group_${groupid}`));
    }
  }

  /** Asks for the learner's e-mail address and mobile number, in a build that wants them here. */
  async showAttributeForm(): Promise<void> {
    (await import("../../shell/student/attributes")).showAttributeForm();
  }

  #topArea({ top_content_mode, carousel_images, homepage_poster_img_exist }: HubData) {
    if (settings.TOP_CONTENT_NETWORK_CHECK && !platform.getNetworkState()) return undefined;
    if (top_content_mode === "carousel") return this.initCarousel(carousel_images.map(({ icon }) => icon));
    if (top_content_mode !== "video") return undefined;
    // The setting is text, so just the string "true" brings the poster; otherwise homeVideo gets
    // an empty address and shows the play icon alone.
    const poster = homepage_poster_img_exist === "true" ? settings.HOMEPAGE_VIDEO_POSTER_IMAGE : "";
    return homeVideo(poster, () => this.showHomePageVideo());
  }

  private initCarousel(images: string[]): HTMLElement {
    const shown = hasKeywords()
      ? getCaurouselImagesOnGroups(images, groupKey(), settings.GROUP_KEYWORDS)
      : images;
    // Taps go by the place in the list as shown, after any choice by keywords: the second banner
    // calls support, the third opens StudyLive, and the first or a fourth does nothing. With the
    // two default banners, StudyLive isn't reached from here.
    const taps = [
      undefined,
      () => platform.makeCall(settings.DORVIK_SUPPORT_NO),
      () => CONTROLLER.loadView("StudyLive"),
    ];
    return carousel(
      shown.map((banner, place) => ({ banner, open: taps[place] })),
      this.life,
    );
  }

  private async showHomePageVideo(): Promise<void> {
    const area = document.getElementById("homepage_video");
    if (area) await (await import("./homevideo")).showHomePageVideo(area, this.life);
  }
}

/**
 * Main groups come first as the source of tabs; a build without them uses the learner's own
 * groups, provided it shows content groups only. A single remaining group offers no choice and so
 * gives no tabs.
 */
function groupsForTabs(): Group[] | undefined {
  const own = settings.SHOW_ONLY_CONTENT_GROUPS ? OBJECT_USER_GROUPS : [];
  const all = getUserGroupsToBeShown(settings.MAIN_GROUPS.length ? checkMultipleParentGroups() : own);
  return settings.SHOW_GROUP_TAB_IN_HOMEPAGE && all.length > 1 ? all : undefined;
}

const hasKeywords = () => settings.PROJECT_TITLE === "Pindrake";

function groupKey(): string | undefined {
  // Groups that the device has no record of drop out here instead of leaving gaps among the
  // titles.
  const titles = OBJECT_USER_GROUPS.flatMap((nid) => readRecord(OBJECT_GROUP, nid, Group)?.title ?? []);
  return getUserParentGroupTitle(titles, settings.GROUP_KEYWORDS);
}

function offered(entries: Entry[]): Entry[] {
  // Outside the keyword build the first test already holds, so no group records are read and the
  // help entries stay. Within it they go unless the learner's key counts as a main course.
  const hasHelp = !hasKeywords() || isMainCourse(groupKey(), settings.GROUP_KEYWORDS);
  return entries.filter(({ id }) => hasHelp || !["Help", "Help_menu"].includes(id));
}
