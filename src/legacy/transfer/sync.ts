/*
 * Shows the choice between sending and receiving and leads to the chosen view. Sending needs a
 * signed-in user; receiving doesn't.
 */
import { corvane_dialog_show } from "../../core/dialogs";
import { showProgress } from "../../core/life/progress";
import { chapterState } from "../../generic/base/chapterstate";
import { CONTROLLER } from "../../generic/controller";
import { OBJECT_USER_DATA } from "../../session/session";
import { openBrowsedPlace } from "../../shell/frame/back/wayback";
import { peerSyncView } from "./peersyncview";
import { transferState } from "./state";
import { sync } from "./templates";

/** The student chooses to send or to receive. */
export class SyncView extends peerSyncView {
  protected override renderContent(): void {
    // The key is also the name of the view to load, so it has to match the screen table.
    const takeRole = (key: "Send" | "Receive") =>
      this.onTap(() => {
        showProgress("Loading");
        CONTROLLER.loadView(key);
      });
    const askToLogin = () => corvane_dialog_show("Please login to continue with this operation");
    // Taken once per rendering; a user who signs in later can send only after the view is drawn
    // again.
    const maySend = OBJECT_USER_DATA !== undefined;
    const content = sync(maySend, {
      send: maySend ? takeRole("Send") : askToLogin,
      receive: takeRole("Receive"),
      back: this.onTap(() => CONTROLLER.onBack()),
    });
    this.renderTemplate(content, "content_wrapper");
  }

  override onBack(): void {
    // Checked first because the other two ways lead to places in the surrounding app.
    if (transferState.runsAlone) CONTROLLER.loadView("HomePage");
    else if (chapterState.list === "AllSubjects") CONTROLLER.loadView("AllSubjects");
    else openBrowsedPlace();
  }
}
