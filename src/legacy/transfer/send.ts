import { CONTROLLER } from "../../generic/controller";
import { parse, platform } from "../../native";
import { OBJECT_USER_NAME } from "../../session/session";
import { SCAN_INTERVAL } from "./peers";
import { peerSyncView } from "./peersyncview";
import { send } from "./templates";

/** Opens the hotspot and counts who has joined. The device's own server answers them. */
export class SendView extends peerSyncView {
  override getTitle(): string {
    return "Send";
  }

  protected override renderContent(): void {
    this.renderTemplate(send, "content_wrapper");
    platform.createWiFiHotSpot(OBJECT_USER_NAME.split("@")[0]);
    this.showCount();
    this.every(SCAN_INTERVAL, () => this.showCount());
  }

  override onBack(): void {
    // The native part wants the whole name here, unlike when it opens the hotspot.
    platform.disableWiFiHotSpot(OBJECT_USER_NAME);
    CONTROLLER.loadView("Sync");
  }

  private showCount(): void {
    const peers = parse(platform.getConnectedPeerList());
    if (Array.isArray(peers)) document.getElementById("connected_users")?.replaceChildren(`${peers.length}`);
  }
}
