/*
 * Shows the subjects of the active group, or its audio lessons, and what is due after a landing.
 * Drawing is synchronous and puts up the cards without counts; counts, next screen, greetings and
 * tour follow in the background and stop when the view's life ends. renderSubjects may run again
 * for the same view, when the user's name has changed or the content has been built. Two flags
 * outside the class carry over from one view to the next.
 */
import { settings } from "../../../config/settings";
import { CONTROLLER } from "../../../core/controller";
import { beginApproach, spareMoment } from "../../../core/life/life";
import { showProgress } from "../../../core/life/progress";
import { drawTemplate } from "../../../core/markup/templates";
import { client, platform } from "../../../native";
import { isAudioSubject } from "../../../services/catalogue/audiosubject";
import { resetAllCachedConstants } from "../../../services/catalogue/cache";
import type { Group } from "../../../services/catalogue/records";
import { OBJECT_USER_DATA, OBJECT_USER_ID } from "../../../session/session";
import { TYPE_OF_USER, trackClick } from "../../../shell/frame/analytics";
import { requireInternet } from "../../../shell/frame/online";
import { getSubjectsWithChapters } from "../../../shell/groups/groups";
import { heldGroups } from "../../../shell/groups/heldgroups";
import { leaveLanding, openLanding, renderFooter } from "../../../shell/places/footer";
import type { Landing } from "../../../shell/places/visits";
import { visits } from "../../../shell/places/visits";
import { blockUser } from "../../../shell/start/blockuser";
import { getUserFullName } from "../../../shell/student/user";
import { offerTour } from "../../../shell/tours/offer";
import { closeDropdown } from "../../../widgets/controls/dropdown";
import { isIncomplete } from "../greeting/rules";
import { showUpdateDialog } from "../greeting/update";
import { saveUserInfo } from "../greeting/userinfo";
import { renderVideoWatchedDisplay } from "../greeting/watched";
import { showRegistrationSuccessPopup } from "../greeting/welcome";
import { LandingView } from "../landingview";
import { categories, contents } from "./allsubjects.templates";
import { activateGroup } from "./groupchoice";
import { openNextScreen } from "./opennextscreen";
import { countContents, getSubjectInfo, type SubjectInfo } from "./subjects";
import { openSubjectsMenu } from "./subjectsmenu";
import "./allsubjects.css";

/** Whether content was still coming when subjects were last drawn: what has been read since may lack some of it. */
let isBuilding = false;

/** For so many milliseconds the page may stand still. */
const UNNOTICED = 10;

/** Whether the app has shown its first subjects. */
let hasShown = false;

/** Where a signed-in student lands: the subjects of a group, with "AudioPrep" those that are there to be heard. */
export class AllSubjectsView extends LandingView<[mode?: string]> {
  #place: Landing = "AllSubjects";
  /**
   * Already resolved, so waiting for it costs nothing unless a build is under way; then it is
   * replaced by a promise that ends with the new drawing.
   */
  #content = Promise.resolve();

  protected override renderContent(mode?: string): void {
    if (blockUser()) return;
    using _loading = showProgress();
    platform.setStatusAndNavigationBar(true);
    this.#place = mode === "AudioPrep" ? mode : "AllSubjects";
    // An empty history begins with the subjects even if the audio lessons are what is being
    // opened.
    if (!visits.HISTORY.length) visits.HISTORY = ["AllSubjects"];
    this.land("AllSubjects");
    CONTROLLER.setVariable("audioPrep", this.#place === "AudioPrep");
    platform.setPreference("question_break_clicked", "false");
    renderFooter(this.#place);

    const groups = heldGroups();
    this.renderSubjects(groups);
    if (!showUpdateDialog()) this.loadUserPreference(groups);
  }

  /** What follows the drawing: another screen that is due, else the greetings of a new student. */
  private async loadUserPreference(groups: Group[]): Promise<void> {
    // Started without waiting, so that it runs alongside the saving of the user's details. Its
    // answer is taken up below, and a true one ends everything that follows.
    const leaving = openNextScreen(groups);
    const name = getUserFullName();
    const isCompleted = isIncomplete(OBJECT_USER_DATA) && (await saveUserInfo());
    if ((await leaving) || this.life.aborted) return;
    // The greeting was drawn with the old name, so it is drawn again only if the details brought
    // another one.
    if (name !== getUserFullName()) this.renderSubjects(groups);
    // Asked a second time because the completed details may make a screen due that wasn't before.
    if (isCompleted && (await openNextScreen(groups))) return;
    if (OBJECT_USER_DATA?.user_preference) {
      await showRegistrationSuccessPopup(this.life, () => this.handleBuyNowClick());
    }
    // A new student's subjects may still be on their way. Without the wait there would be no card
    // yet and the tour would be skipped.
    await this.#content;
    if (document.querySelector(".category")) offerTour("allSubjects", this.life);
  }

  override onBack(): void {
    if (!closeDropdown()) leaveLanding(this.#place);
  }

  protected override openMenu(): void {
    openSubjectsMenu(this.life, () => this.handleBuyNowClick());
    offerTour("menu", this.life);
  }

  private renderForum(): void {
    if (requireInternet()) openLanding("AskAnExpert");
  }

  private renderSubjects(groups: Group[]): void {
    // The flag still speaks of the previous drawing here. So the caches are also dropped once
    // after the build has ended, which is why this line must stay before the next.
    if (isBuilding) resetAllCachedConstants();
    isBuilding = platform.getBootstrapStatus() === "started";
    const { group, choices } = activateGroup(groups);
    const { nid } = group;
    const isAudio = this.#place === "AudioPrep";
    // Audio subjects pass in the audio place and all others in the normal one; no subject shows in
    // both.
    const subjects = getSubjectsWithChapters(nid).filter((s) => isAudioSubject(s) === isAudio);
    const subject = getSubjectInfo(subjects);
    const content = categories({
      subject,
      isComing: isBuilding && !subjects.length,
      fullname: getUserFullName(),
      watched: renderVideoWatchedDisplay(isAudio),
      group,
      groups_json: choices,
      chooseGroup: (chosen) => this.chooseGroup(chosen, nid),
      openSubject: (subject) => this.openSubject(subject, group.title),
      explore: () => this.handleBuyNowClick(),
      askExpert: () => this.renderForum(),
    });
    this.renderTemplate(content, "content_wrapper");
    // Not awaited: the cards stand first and the numbers fill in.
    this.renderCounts(subject, nid);
    if (isBuilding) this.#content = this.awaitContent();
  }

  /** Each count is a question to the device's database. The start shows the cards first, and taps get in between. */
  private async renderCounts(subjects: SubjectInfo[], groupid: string): Promise<void> {
    // On the very first drawing `due` is 0, so the loop pauses before its first count. Later, with
    // the clock at 500, it counts until 510 has passed, then waits for a spare moment and gets
    // another 10 ms.
    let due = hasShown ? performance.now() + UNNOTICED : 0;
    hasShown = true;
    for (const { nid, display_type } of subjects) {
      if (performance.now() > due) {
        await spareMoment();
        due = performance.now() + UNNOTICED;
      }
      // The screen may have been left during the pause; without this the loop would go on asking
      // the database for nobody.
      if (this.life.aborted) return;
      const card = document.querySelector<HTMLElement>(`#category_${nid} .contents`);
      if (card) drawTemplate(contents(display_type, countContents(nid, groupid)), card);
    }
  }

  private awaitContent(): Promise<void> {
    return new Promise((built) => {
      const stop = this.every(2000, () => {
        // Any status other than "started" ends the wait, not just "completed".
        if (platform.getBootstrapStatus() === "started") return;
        // Stopped before drawing, and the promise is kept after it, so that whoever waits finds
        // the new cards on the page.
        stop();
        this.renderSubjects(heldGroups());
        built();
      });
    });
  }

  private async openSubject({ nid, title }: SubjectInfo, group: string): Promise<void> {
    const approach = beginApproach();
    using _loading = showProgress("Loading...", approach);
    client.trackScreen(`${title}_${group}`, "Select Subject", title, "", OBJECT_USER_ID, TYPE_OF_USER);
    // Only the subject with earlier papers needs permission, so its rules are loaded on the first
    // tap on it. The user may have turned elsewhere meanwhile, hence the check of `approach`.
    if (nid === settings.PYP_NID) {
      const { mayOpenPapers } = await import("./previouspapers");
      if (approach.aborted || !mayOpenPapers()) return;
    }
    CONTROLLER.loadView("Category", nid);
  }

  private async chooseGroup(nid: string, active: string): Promise<void> {
    if (nid === active) return;
    trackClick("Header_Change_Class", "Header", "Change Class");
    // Handed to switchGroup, which decides when to run it. It leads back to the same place,
    // lessons or audio, with the new group.
    const open = () => {
      // Who prefers tests sees those of the new group first.
      CONTROLLER.setVariable("preferred_test_seen", "false");
      openLanding(this.#place);
    };
    const { switchGroup } = await import("../../../shell/entry/groupswitch");
    // Loading the module takes time; if the screen has been left by then, the group stays as it
    // was.
    if (!this.life.aborted) await switchGroup(nid, { open });
  }
}
