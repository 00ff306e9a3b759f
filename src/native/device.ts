import type { Json } from "./json";
import type { ReplyName } from "./reply";

export interface UpdateInfo {
  /** "true" when the app can't be used without it. */
  force: "true" | "false";
  title: string;
  description: string;
  /** After how many starts one that isn't forced is offered again. */
  message_cycle: string;
}

export interface Device {
  /** True when online. */
  getNetworkState(): boolean;
  getDeviceMacAddress(): string;
  getApplicationVersionName(): string;
  /** Unless `enablesso` is "false", students sign in on the institute's sign-on site. */
  getLocalConfiguration(): Json<Record<string, string>>;

  /** "remove" lets the device turn freely. The window resizes when it turns. */
  setDeviceOrientation(orientation: "portrait" | "landscape" | "remove"): void;
  /** True shows the system's bars. */
  setStatusAndNavigationBar(show: boolean): void;
  enableZoom(allow: boolean): void;
  keepScreenOn(): void;
  keepScreenOff(): void;

  /** A short notice that goes by itself. */
  showMessage(text: string): void;
  logMessage(text: string): void;
  reportIssue(): void;

  makeCall(number: string): void;
  share(subject: string, body: string): void;
  sendMailUsingGmail(recipients: string[], subject: string, body: string, attachment: string): void;
  openBrowser(url: string): void;
  /** Opens the address in a view of the app that has `Platform` and `Client`: a payment ends on one of our pages. */
  navigate(url: string): void;
  openSettings(): void;
  rateMyApp(): void;
  closeApplication(): void;
  /** "" when there is no update. */
  isUpdateAvailable(): Json<UpdateInfo>;
  /** Answers with a short link. */
  getDynamicLink(url: string, callback: ReplyName<string>): void;

  /** Answers through `onGetLocation`. */
  getDeviceLocation(): void;
  getState(): string;
  getCity(): string;
  getPostalCode(): string;

  /** Answers through `resultcallback`, like `takePhoto`. */
  openFileExplorer(): void;
  /** The photo is to lie at that address of the local server, and so at the same path below the document root. */
  takePhoto(url: string): void;
  /** The page to open again after the camera. */
  setLastUrl(url: string): void;

  /** Rebuilds the media notification from the media preferences. */
  BuildNotification(): void;
  cancelNotification(): void;

  checkSdCard(): void;
}
