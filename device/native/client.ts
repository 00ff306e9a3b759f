/*
 * Turns the page's requests for native dialogs and notices into drawings on the overlay; only the
 * QR reader sends something back, through callPage once its scan option is tapped.
 */
import type { Client } from "../../src/native";
import type { Overlay } from "./overlay";
import { callPage } from "./page";

export class StandInClient implements Client {
  readonly #overlay: Overlay;

  constructor(overlay: Overlay) {
    this.#overlay = overlay;
  }

  showProgressBar(text: string) {
    this.#overlay.progress(text);
  }

  closeProgressBar() {
    this.#overlay.progress();
  }

  showDialog() {
    this.#overlay.splash("");
  }

  removeDialog() {
    this.#overlay.splash();
  }

  showMessage(text: string) {
    // Has no effect unless the splash is already up, so that must be opened first.
    this.#overlay.splashText(text);
  }

  trackScreen() {}

  launchQRReader() {
    this.#overlay.choose("QR reader", {
      "Scan a code": () => callPage("showQRContent", "https://example.com/worksheet"),
      Cancel: () => {},
    });
  }

  showSystemSettings() {
    this.#overlay.toast("System settings");
  }

  installApplication() {
    this.#overlay.toast("Updating the app");
  }
}
