/*
 * Polls the platform for nearby devices, lists them and, after a successful join and a pause,
 * opens FileTransfer. The pending pause doubles as a flag: it blocks a second join and tells end()
 * that a network was joined. beginSync is also published, so a transfer can start without a tap in
 * the list.
 */
import { corvane_dialog_show } from "../../core/dialogs";
import { showProgress } from "../../core/life/progress";
import { CONTROLLER } from "../../generic/controller";
import { client, platform, publish } from "../../native";
import { type NamedPeer, namedPeers, SCAN_INTERVAL } from "./peers";
import { peerSyncView } from "./peersyncview";
import { transferState } from "./state";
import { receive } from "./templates";

/** A network that has just been joined carries no requests yet. */
const SETTLING_TIME = 8000;

/** Lists the sending devices nearby, and joins the one that the student taps. */
export class ReceiveView extends peerSyncView {
  #drawnList = "";
  #stopScan = () => {};
  /** Set while a joined network settles. */
  #stopWaiting: (() => void) | undefined;

  override getTitle(): string {
    return "Receive";
  }

  protected override renderContent(): void {
    publish({ beginSync });
    // Puts the screen up at once, since the first refresh draws nothing if the list is unreadable.
    this.draw([]);
    this.refresh();
    this.#stopScan = this.every(SCAN_INTERVAL, () => this.refresh());
  }

  override onBack(): void {
    // This cancels the wait but leaves the field set, so end() still knows that there is a network
    // to give up.
    this.#stopWaiting?.();
    CONTROLLER.loadView("Sync");
  }

  /** Without a transfer the student needs their own network back. */
  override end(): void {
    const isLeftBehind =
      !this.life.aborted && this.#stopWaiting && CONTROLLER.targetViewname !== "FileTransfer";
    if (isLeftBehind) platform.disableWiFi(transferState.CONNECTED_DEVICE);
    super.end();
  }

  private refresh(): void {
    const json = platform.getPeerServerList();
    if (json === this.#drawnList) return;
    const peers = namedPeers(json, platform.getClientName());
    // The old list stays on screen, and #drawnList isn't updated, so the same text is parsed again
    // at the next look.
    if (!peers) return;
    this.#drawnList = json;
    this.draw(peers);
  }

  private draw(peers: NamedPeer[]): void {
    const content = receive(peers, {
      join: (device) => this.join(device),
      scan: () => client.launchQRReader(),
      refresh: () => this.refresh(),
      cancel: () => CONTROLLER.onBack(),
    });
    this.renderTemplate(content, "content_wrapper");
  }

  private join(device: string): void {
    // Set only after a successful connection, so a failed attempt can be repeated at once.
    if (this.#stopWaiting) return;
    showProgress("Loading");
    transferState.CONNECTED_DEVICE = device;
    if (platform.connectToPeerServer(device) === true) {
      this.#stopScan();
      this.#stopWaiting = this.after(SETTLING_TIME, () => beginSync(device));
    } else {
      corvane_dialog_show("Unable to connect to the device");
    }
  }
}

function beginSync(device: string): void {
  // Repeated here because a call through publish doesn't pass through join().
  transferState.CONNECTED_DEVICE = device;
  CONTROLLER.loadView("FileTransfer", device);
}
