/*
 * Shows a lecture's preview in landscape and passes the wishes of its viewer on to other screens.
 * Drawing finds the record, waits for the device to turn and then fills the page. The view's life
 * is handed to the slow steps, and leaving checks it so that a second call does nothing more to
 * the device.
 */
import { ERROR_MESSAGE } from "../../config/messages";
import { CONTROLLER } from "../../core/controller";
import { corvane_dialog_show } from "../../core/dialogs";
import { turned } from "../../core/dom/orientation";
import { replaceWrappers } from "../../core/dom/page";
import type { Resource } from "../../services/catalogue/records";
import { handleBackClick } from "../../shell/frame/back/back";
import { openWayBack } from "../../shell/frame/back/wayback";
import { drawContent, MavrinView } from "../../shell/frame/mavrinview";
import { giveBackDevice, leaveLecture, openChapter } from "../../shell/links/afterlecture";
import type { ResourceParams } from "../../shell/links/resourceparams";
import { showPreview } from "../../widgets/popups/preview";
import { movesFrom } from "../resource/moves";

/** The portal's public preview of a lecture, for somebody who may not watch it in the app. */
export class UnsubscribedResourceView extends MavrinView<[params: ResourceParams]> {
  override render(params: ResourceParams): Promise<void> {
    return drawContent(this.life, () => this.renderContent(params));
  }

  protected override async renderContent(params: ResourceParams): Promise<void> {
    // A record that came with the parameters goes before the lookup. With neither, the message
    // appears before the device is turned.
    const record = params.resourceData ?? CONTROLLER.getService("Resource").findOnPortal(params.resourceid);
    if (!record) return corvane_dialog_show(ERROR_MESSAGE, openWayBack);
    replaceWrappers();
    await turned("landscape", this.life);
    this.showResource(record, params);
  }

  override onBack(): void {
    // The device may be turning already.
    if (this.life.aborted) return;
    this.end();
    leaveLecture(openWayBack);
  }

  override end(): void {
    // Has to be asked before super.end(), which ends the life this check reads. On the way to a
    // lecture in the app the device stays as it is.
    if (!this.life.aborted && CONTROLLER.targetViewname !== "Resource") giveBackDevice();
    super.end();
  }

  private showResource(record: Resource, params: ResourceParams): void {
    const content = document.getElementById("content_wrapper");
    if (!content) return;
    const preview = {
      address: CONTROLLER.getService("Resource").getUnsubscribedResourcePath(record.nid, record.youtube_id),
      title: record.title,
      back: handleBackClick,
      // There may be no moves to make, and the step is then dropped.
      move: (step: 1 | -1) => movesFrom(params, record, this.life)?.(step),
      showsMoves: false,
      actions: {
        askanexpert: () => openChapter(params, "forum"),
        taketest: () => openChapter(params, "tests"),
        buynow: loadBuyNowView,
      },
    };
    showPreview(content, preview, this.life);
  }
}

function loadBuyNowView(): void {
  // Leaves in the same way as onBack, but with the purchase screen as the goal.
  leaveLecture(() => CONTROLLER.loadView("BuyNow"));
}
