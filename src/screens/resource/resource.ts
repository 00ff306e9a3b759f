import { UNSUBSCRIBEDRESOURCE_BUYNOW_MESSAGE } from "../../config/messages";
import { CONTROLLER } from "../../core/controller";
import { closeLayer } from "../../core/dialogs";
import { turnTo } from "../../core/dom/orientation";
import { replaceWrappers } from "../../core/dom/page";
import { platform, publish } from "../../native";
import { PlayerManager } from "../../player/manager";
import { openIndex, openLectureMenu, openNotes } from "../../player/screen/panels";
import { play } from "../../player/screen/play";
import { titleoverlay } from "../../player/screen/templates";
import type { Resource } from "../../services/catalogue/records";
import { showUserSubscriptionError } from "../../shell/access/subscription";
import { handleBackClick } from "../../shell/frame/back/back";
import { backFromSolution, drawSolution } from "../../shell/frame/back/solution";
import { openWayBack } from "../../shell/frame/back/wayback";
import { drawContent, MavrinView } from "../../shell/frame/mavrinview";
import { closeMenu } from "../../shell/frame/menus/rightmenu";
import { giveBackDevice, leaveLecture, openChapter } from "../../shell/links/afterlecture";
import type { ResourceParams } from "../../shell/links/resourceparams";
import { showPreview } from "../../widgets/popups/preview";
import { findLecture } from "./lecture";
import { type Move, movesFrom, playNextLesson } from "./moves";
import { askanexpertandtaketest } from "./resource.templates";
import "./resource.css";

/** A lecture, full screen on the device's side. The next one is a screen of its own. */
export class ResourceView extends MavrinView<[params: ResourceParams]> {
  #isSolution = false;

  /** A solution lies over the quiz that asks for it. */
  override get staysWithin(): boolean {
    return this.#isSolution;
  }

  /** There is no header, and the page stays as it is until the device has turned. */
  override render(params: ResourceParams): void | Promise<void> {
    this.#isSolution = params.solution_embed === true;
    if (!this.#isSolution) return drawContent(this.life, () => this.renderContent(params));
    CONTROLLER.keepActiveView();
    const layer = document.querySelector(".solution_embed_wrapper");
    return layer ? drawSolution(layer, () => this.renderSolution(params, layer)) : undefined;
  }

  protected override async renderContent(params: ResourceParams): Promise<void> {
    const scanned = CONTROLLER.getVariable("QRcontent");
    if (scanned) return this.showQRYoutubeVideo(scanned);
    const lecture = findLecture(params);
    if (!lecture) return openWayBack();
    const isBookmark = params.mode === "bookmark";
    const { from } = CONTROLLER.origin;
    // The lecture wasn't chosen from a list, so no neighbours are offered.
    const standsAlone = isBookmark || from === "Notifications" || from === "VideoShare";
    const isPreview = CONTROLLER.getVariable("showpopup_for_unsubscribed_video") === "true";

    const stop = await play(params, lecture, "#content_wrapper", this.life);
    if (!stop) return;
    platform.keepScreenOn();
    platform.setStatusAndNavigationBar(false);
    if (!isBookmark) platform.setPreference("ismediaplaying", "true");
    const move = movesFrom(params, lecture.record, this.life);
    this.renderOverlay(lecture.record, params, standsAlone ? undefined : move);
    publish({
      "PlayerManager.nextVideo": this.reply(() => move?.(1, true)),
      "PlayerManager.prevVideo": this.reply(() => move?.(-1, true)),
    });
    PlayerManager.addEvent("finish", () => {
      closeMenu();
      if (from === "VideoShare") return this.onBack();
      stop();
      if (isPreview) this.offerSubscription(params);
      else if (CONTROLLER.getVariable("audioPrep") && move) this.after(300, () => playNextLesson(move));
      else this.showFoundVideoInterestingPopup(params);
    });
  }

  override onBack(): void {
    // The device may be turning already.
    if (this.life.aborted) return;
    // The gate has turned to the audio lessons for a bookmark on one.
    if (CONTROLLER.origin.from === "Bookmarks") CONTROLLER.setVariable("audioPrep", false);
    this.end();
    leaveLecture(openWayBack);
  }

  override end(): void {
    if (this.life.aborted) return;
    super.end();
    // The next lecture goes on with the device as it is.
    if (!this.#isSolution && CONTROLLER.targetViewname !== "Resource") giveBackDevice();
  }

  private showQRYoutubeVideo(address: string): void {
    CONTROLLER.setVariable("QRcontent", undefined);
    const show = () => {
      replaceWrappers();
      const content = document.getElementById("content_wrapper");
      const video = { address, title: "", back: handleBackClick, move: () => {}, showsMoves: false };
      if (content) showPreview(content, video, this.life);
    };
    turnTo("landscape", show, this.life);
  }

  /** Plays in the layer that the quiz has opened. The quiz stays the active screen. */
  private async renderSolution(params: ResourceParams, layer: Element): Promise<void> {
    this.listen(layer, "dialogclose", () => this.end());
    const lecture = findLecture(params);
    // Left open, the layer would take the next back key, and nobody sees it.
    if (!lecture) return closeLayer(layer);
    if (!(await play(params, lecture, ".solution_embed_wrapper", this.life))) return;
    PlayerManager.addEvent("finish", () => backFromSolution());
  }

  private renderOverlay({ title }: Resource, { resourceid }: ResourceParams, move?: Move): void {
    const [index] = CONTROLLER.getService("Resource").getIndexOfresource(resourceid).videoindex;
    const overlay = titleoverlay({
      title,
      move,
      openIndex: index?.items.length ? () => openIndex(index, this.life) : undefined,
      openMenu: () => openLectureMenu(() => openNotes(resourceid, this.life)),
    });
    this.renderTemplate(overlay, "lecture", false);
  }

  private offerSubscription(params: ResourceParams): void {
    const goOn = this.reply(() => this.showFoundVideoInterestingPopup(params));
    showUserSubscriptionError(UNSUBSCRIBEDRESOURCE_BUYNOW_MESSAGE, goOn);
  }

  /** Takes the place of the player. */
  private showFoundVideoInterestingPopup(lecture: ResourceParams): void {
    const open = (list: "forum" | "tests") => () => openChapter(lecture, list);
    this.renderTemplate(askanexpertandtaketest(open("forum"), open("tests")), "lecture", false);
  }
}
