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
    const username = OBJECT_USER_NAME;
    platform.createWiFiHotSpot(username.split("@")[0]);
    // The native part wants the whole name here. A notification, too, may lead away.
    this.life.addEventListener("abort", () => platform.disableWiFiHotSpot(username));
    this.showCount();
    this.every(SCAN_INTERVAL, () => this.showCount());
  }

  override onBack(): void {
    CONTROLLER.loadView("Sync");
  }

  private showCount(): void {
    const peers = parse(platform.getConnectedPeerList());
    if (Array.isArray(peers)) document.getElementById("connected_users")?.replaceChildren(`${peers.length}`);
  }
}
