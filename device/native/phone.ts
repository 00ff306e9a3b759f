/*
 * Stands in for the device's services inside a browser window. Facts such as being offline are
 * keys on the shelf given to the constructor, requests that leave the app become notices on the
 * overlay, and results that the page waits for go back through callPage under a callback name.
 * Only the turn lock is kept here, so it ends with the object.
 */
import type { Device, UpdateInfo } from "../../src/native";
import { type Json, stringify } from "../../src/native/json";
import { compareWithPaper } from "../portal/paper";
import type { FileStore } from "./files";
import type { Overlay } from "./overlay";
import { callPage, turnScreen, visitShop } from "./page";
import type { Shelf } from "./shelf";

/** The device's own services. What leaves the app, such as a call, shows as a short notice. */
export class Phone implements Device {
  /**
   * True while the app has asked for a fixed direction; turn() then refuses to move the screen.
   */
  #locked = false;

  readonly #state: Shelf;
  readonly #overlay: Overlay;
  readonly #files: FileStore;

  constructor(state: Shelf, overlay: Overlay, files: FileStore) {
    this.#files = files;
    this.#state = state;
    this.#overlay = overlay;
  }

  getNetworkState() {
    return !this.#state.has("offline");
  }

  getDeviceMacAddress() {
    return "02:00:00:00:00:00";
  }

  getApplicationVersionName() {
    return "1.0.0";
  }

  getLocalConfiguration() {
    return stringify({ enablesso: String(this.#state.has("signon")) });
  }

  /** Sends students to the sign-on site, or lets them sign in in the app. */
  enableSignOn(enable: boolean) {
    // Readers ask only whether the key is there, so switching off has to delete it: a stored
    // "false" would still count as on.
    if (enable) this.#state.set("signon", "true");
    else this.#state.delete("signon");
  }

  setDeviceOrientation(orientation: "portrait" | "landscape" | "remove") {
    // "remove" only lifts the lock. The screen stays as it is until the next turn.
    this.#locked = orientation !== "remove";
    if (orientation !== "remove") turnScreen(orientation);
  }

  /** Somebody turns the device in their hands. */
  turn() {
    if (this.#locked) this.#overlay.toast("The app holds the screen as it is.");
    else turnScreen(window.innerWidth < window.innerHeight ? "landscape" : "portrait");
  }

  setStatusAndNavigationBar() {}
  enableZoom() {}
  keepScreenOn() {}
  keepScreenOff() {}

  showMessage(text: string) {
    this.#overlay.toast(text);
  }

  logMessage(text: string) {
    console.info(text);
  }

  reportIssue() {
    this.#overlay.toast("Report an issue");
  }

  makeCall(number: string) {
    this.#overlay.toast(`Calling ${number}`);
  }

  share(subject: string) {
    this.#overlay.toast(`Sharing: ${subject}`);
  }

  sendMailUsingGmail(recipients: string[], subject: string) {
    this.#overlay.toast(`Mail to ${recipients}: ${subject}`);
  }

  openBrowser(url: string) {
    // The notice appears only when visitShop did not take the url.
    if (!visitShop(url)) this.#overlay.toast(`Browser: ${url}`);
  }

  navigate(url: string) {
    compareWithPaper("GET", url);
    if (!visitShop(url)) this.#overlay.toast(`Browser: ${url}`);
  }

  openSettings() {
    this.#overlay.toast("Network settings");
  }

  rateMyApp() {
    this.#overlay.toast("Rate this app");
  }

  closeApplication() {
    this.#overlay.toast("The app closes");
  }

  isUpdateAvailable(): Json<UpdateInfo> {
    return "";
  }

  getDynamicLink(url: string, callback: string) {
    callPage(callback, url);
  }

  getDeviceLocation() {
    callPage("onGetLocation", "28.6139,77.2090");
  }

  getState() {
    return "Delhi";
  }

  getCity() {
    return "New Delhi";
  }

  getPostalCode() {
    return "110001";
  }

  openFileExplorer() {
    this.#pickPicture("Gallery", "/device/media/classes/boardicon.png");
  }

  takePhoto(url: string) {
    // The origin is cut off for the file store, while the page gets the full url back. Nothing is
    // saved unless the picture is chosen.
    this.#pickPicture("Camera", url, () =>
      this.#files.saveDataToFileSystem(url.replace(location.origin, ""), "photo"),
    );
  }

  setLastUrl() {}
  BuildNotification() {}
  cancelNotification() {}

  checkSdCard() {
    this.#overlay.toast("Memory card checked");
  }

  #pickPicture(title: string, path: string, write = () => {}) {
    this.#overlay.choose(title, {
      "Use this picture": () => {
        // Saving is started before the page hears of the path, since the page may ask for the
        // picture at once.
        write();
        callPage("resultcallback", path);
      },
      // Cancelling answers as well, with an empty path, and writes nothing.
      Cancel: () => callPage("resultcallback", ""),
    });
  }
}
