import { html } from "lit-html";
import { CONTROLLER } from "../../../core/controller";
import { closeLayer, openLayer } from "../../../core/dialogs";
import { showProgress } from "../../../core/life/progress";
import { platform } from "../../../native";
import type { Group } from "../../../services/catalogue/records";
import { OBJECT_USER_DATA } from "../../../session/session";
import { switchGroup } from "../../../shell/entry/groupswitch";
import { heldGroups } from "../../../shell/groups/heldgroups";
import { hideFooter } from "../../../shell/places/footer";
import { carousel } from "../../../widgets/controls/carousel";
import { closeDropdown, groupBanner } from "../../../widgets/controls/dropdown";
import { isIncomplete } from "../greeting/rules";
import { showUpdateDialog } from "../greeting/update";
import { saveUserInfo } from "../greeting/userinfo";
import { showRegistrationSuccessPopup } from "../greeting/welcome";
import { LandingView } from "../landingview";
import { openMenuWith } from "../menu";
import { homeState } from "../state";
import { activateGroup } from "../subjects/groupchoice";
import { loadGenerateOtp } from "../verification";
import { loadBannersOnline } from "./banners";
import { firstVisit, homepage, menuEntries } from "./homepage.templates";
import { openTests, otherTiles, studyTiles } from "./tiles";
import "./homepage.css";

/** A hub of tiles. */
export class HomePageView extends LandingView {
  protected override renderContent(): void {
    using _loading = showProgress();
    this.land("HomePage");
    const groups = heldGroups();
    const { group, choices } = activateGroup(groups);
    const bar = groupBanner(group, choices, (chosen) => switchGroup(chosen));
    this.renderTemplate(homepage(bar, studyTiles, otherTiles(groups)), "content_wrapper");
    hideFooter();
    this.renderBanners(groups);
    if (platform.getPreference("coachmarkviewed") === "true") showUpdateDialog();
    else this.showFirstVisit();
    this.greet(groups);
  }

  override onBack(): void {
    if (!closeDropdown()) platform.closeApplication();
  }

  protected override openMenu(): void {
    openMenuWith(
      menuEntries(() => this.handleBuyNowClick()),
      this.life,
    );
  }

  private async renderBanners(groups: readonly Group[]): Promise<void> {
    const slides = await loadBannersOnline(groups);
    if (!this.life.aborted) this.renderTemplate(html`${carousel(slides, this.life)}`, "homepage_banners");
  }

  private showFirstVisit(): void {
    const content = firstVisit(() => {
      platform.setPreference("coachmarkviewed", "true");
      closeLayer(layer);
    });
    const layer = openLayer(
      { id: "coachMark_content_wrapper", class: "curtain", "aria-label": "Welcome" },
      content,
    );
    this.listen(layer, "dialogclose", () => showUpdateDialog());
  }

  /** The mobile number is verified before anything else; a classroom's students then go on to their tests. */
  private async greet(groups: readonly Group[]): Promise<void> {
    if (isIncomplete(OBJECT_USER_DATA) && !(await saveUserInfo())) return;
    if (this.life.aborted || !OBJECT_USER_DATA) return;
    const isClassroom = groups.some(({ title }) => title.includes("Classroom"));
    if (isClassroom) homeState.CLASSROOM_USER = "true";
    const isVerified = OBJECT_USER_DATA.mobile_verified === "1";
    // The prompt takes the variable back: it asks once in a run.
    const isStillToAsk = isClassroom && CONTROLLER.getVariable("classroomgroup") !== "false";
    if (!isVerified && (isStillToAsk || isVerificationDue())) return loadGenerateOtp();
    if (
      isVerified &&
      isClassroom &&
      CONTROLLER.getVariable("showtestcollectionforclassroomgroup") !== false
    ) {
      CONTROLLER.setVariable("showtestcollectionforclassroomgroup", true);
      return openTests();
    }
    await showRegistrationSuccessPopup(this.life, () => this.handleBuyNowClick());
  }
}

/** False for a student who has verified the number on this device, or was allowed to put it off. */
function isVerificationDue(): boolean {
  const isRequired = ["", "true"].includes(platform.getPreference("required_mob_verification"));
  return isRequired && platform.getPreference("ismobileverified") !== "true";
}
