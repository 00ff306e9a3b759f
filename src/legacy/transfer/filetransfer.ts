import { render } from "lit-html";
import { closeDialog, corvane_confirm_dialog_show, corvane_dialog_show } from "../../core/dialogs";
import { notice } from "../../core/markup/notice";
import { CONTROLLER } from "../../generic/controller";
import { platform } from "../../native";
import { guard } from "../../native/guard";
import { peerSyncView } from "./peersyncview";
import { transferState } from "./state";
import { filetransfer } from "./templates";
import { Transfer } from "./transfer";

const TRY_AGAIN = "Please make sure the peer device is nearby and try again.";
const UNREACHABLE = `Unable to connect to the peer device. ${TRY_AGAIN}`;
const NO_DATA = "No Data to Sync";
const CANCEL = "File transfer in progress. Are you sure you want to cancel the downloads?";

/** Copies what the joined peer has, and tells whether all of it came. */
export class FileTransferView extends peerSyncView<[device: string]> {
  readonly #transfer = new Transfer(CONTROLLER.getService("PeerSync"), (hasEnded) =>
    this.showProgress(hasEnded),
  );
  /** Drawn into again and again, so that the moving file doesn't jump. */
  readonly #box = document.createElement("div");
  #peerName = "";
  #isCopying = false;
  #isJoined = true;

  protected override renderContent(device: string): void {
    this.#peerName = device.replaceAll('"', "");
    transferState.counts = this.#transfer.counts;
    document.getElementById("content_wrapper")?.replaceChildren(this.#box);
    const outcome = guard("transfer", () => this.#transfer.begin())();
    this.#isCopying = outcome === "copying";
    if (this.#isCopying) this.#transfer.tellProgress();
    else if (outcome === "nothing") this.stop(NO_DATA, () => this.goBack("Receive"));
    else this.stop(UNREACHABLE);
  }

  override onBack(): void {
    closeDialog();
    if (this.isUnderWay) corvane_confirm_dialog_show(CANCEL, () => this.goBack());
    else this.goBack();
  }

  /** A notification may lead away in the middle: the files go on coming, and the peer's network is left after them. */
  override end(): void {
    super.end();
    if (!this.isUnderWay) this.leavePeer();
  }

  private get isUnderWay(): boolean {
    return this.#isCopying && !this.#transfer.hasEnded;
  }

  private goBack(to: "Sync" | "Receive" = "Sync"): void {
    this.leavePeer();
    CONTROLLER.loadView(to);
  }

  private leavePeer(): void {
    if (!this.#isJoined) return;
    this.#isJoined = false;
    this.#transfer.cancelQueued();
    platform.disableWiFi(transferState.CONNECTED_DEVICE);
  }

  private stop(reason: string, goOn?: () => void): void {
    this.renderTemplate(notice("wifi", reason), "content_wrapper");
    corvane_dialog_show(reason, goOn);
  }

  /** Requests can't be withdrawn, so a student who has left hears of their end too, but stays where they are. */
  private showProgress(hasEnded: boolean): void {
    const { counts } = this.#transfer;
    if (transferState.counts !== counts) return;
    const { FILES_TRANSFERRED: transferred, TOTAL_FILES: total } = counts;
    const isComplete = transferred === total;
    const status = `Synchronization ${!hasEnded ? "in progress..." : isComplete ? "Complete" : "Incomplete"}`;
    render(filetransfer(this.#peerName, { status, transferred, total, isRunning: !hasEnded }), this.#box);
    if (!hasEnded) return;
    if (this.life.aborted) this.leavePeer();
    const shortfall = `. Files transferred - ${transferred} out of ${total}. ${TRY_AGAIN}`;
    corvane_dialog_show(isComplete ? status : status + shortfall, () => {
      if (!this.life.aborted) this.goBack();
    });
  }
}
