import { guard } from "./guard";
import type { ReplyEnvelope } from "./portal";
import type { ReplyName } from "./reply";
import type { Notification } from "./session";

/**
 * The global functions of the page, by the names under which others call them. Each is there as soon as the page's own
 * script has run, unless it says otherwise. The page `peersync` has only `handleBackClick`, `beginSync` and the two that
 * are its own.
 */
export interface PageFunctions {
  /** The device's back key. The page does all that it asks for, and calls `closeApplication` where nothing is left. */
  handleBackClick(): string;
  /** The app is on display again. The student may have bought something in the browser meanwhile. */
  onAppResume(): void;

  /** The app was opened by a link; without one, the preference "shareddata" holds it. */
  onLaunchAppByURL(url?: string): void;
  handleShare(url?: string): void;
  /** A tap on a notice in the system's tray. */
  handleAndroidNotificationClick(notification: Notification): void;

  onSocialLoginSuccess(email: string): void;
  onSocialLoginFailed(text: string): void;
  onGetLocation(location: string): void;
  showQRContent(text: string): void;
  /** The address that `takePhoto` was given, or the full path of the picked file; "" when the student gave up. */
  resultcallback(path: string): void;
  /** An upload has ended. For a native part that calls this name, not the one in the request. */
  getserverImagePath(reply?: ReplyEnvelope): void;
  /** A picture for the external forum in its frame. */
  onClickQRCPostImage(data: unknown): void;

  /** These three are called by the document viewer, a page in a frame of ours. */
  "CONTROLLER.onBack"(): void;
  backFromSolution(showBuyNow?: boolean): string;
  /** Asks as the app does, which first renews a session that has run out. */
  askPortal(path: string): { status: number; data?: unknown };

  /** Ways into the store, not in the generic build; the address names the product in its query. */
  loadBuynowCourselisting(): void;
  loadBuynowCourseDetails(url: string): void;
  loadBuynowCrashCourselisting(): void;
  loadBuynowCrashCourseDetails(url: string): void;
  loadBuynowModulelisting(url: string): void;
  loadBuynowModulelDetails(url: string): void;
  loadBuynowChapterlisting(url: string): void;
  loadBuynowChapterDetails(url: string): void;
  loadBuynowTestseriesOrTestcollectionlisting(): void;
  loadBuynowTestseriesionDetails(url: string): void;
  loadBuynowTestcollectionDetails(url: string): void;

  /** From the first lecture on: the buttons of the media notification. */
  "PlayerManager.nextVideo"(): void;
  "PlayerManager.prevVideo"(): void;
  /** From the first lecture with breaks on: closes one, to go on at that second. */
  breakComplete(position?: number): void;

  /** From the registration form on: the account that the student has chosen. */
  onGetGoogleAccount(email: string): void;

  /** From the list of devices nearby on: starts a transfer with that one. */
  beginSync(device: string): void;
  /** Only on the page `peersync`: how high its dialogs are, and where the open ones stand. */
  calculateDialogHeight(difference: number): void;
  setdialogstyle(left?: number, top?: number, fullscreen?: boolean): void;
  /** From the first `connectToServer` on. */
  onAsyncTaskCompleted(type: string, value: string): void;
}

/** Puts the functions on `window`, each with its errors stopped at the edge. */
export function publish(functions: Partial<PageFunctions>): void {
  for (const [path, run] of Object.entries(functions)) {
    const [name, owner] = path.split(".").reverse();
    Reflect.set(owner ? globalObject(owner) : window, name, guard<unknown, never[], unknown>(path, run));
  }
}

function globalObject(name: string): object {
  if (!Reflect.has(window, name)) Reflect.set(window, name, {});
  return Reflect.get(window, name);
}

// The native side may answer after the page has loaded again, so a name is never used twice.
const pageLoad = Date.now().toString(36);
let count = 0;

/** Puts a function on `window` until it has been called; a repeated one stays there. */
export function replyName<T>(run: (answer: T) => void, { repeated = false } = {}): ReplyName<T> {
  const name = `reply_${pageLoad}_${++count}`;
  const reply = guard(run.name || name, run);
  Reflect.set(window, name, (answer: T) => {
    if (!repeated) Reflect.deleteProperty(window, name);
    reply(answer);
  });
  return name;
}
