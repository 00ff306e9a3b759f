/*
 * Answers the pages' calls about the user, partly from shared parts. `bootstrapUser` fills the
 * object store group by group and notes the outcome on the state shelf, where `getBootstrapStatus`
 * reads it back. Scheduled jobs are only recorded and listed here. Calls about subscriptions and
 * notifications give fixed answers.
 */
import type { BootstrapReply, BootstrapStatus, Session, SessionRecord } from "../src/native";
import { type Json, parse, stringify } from "../src/native/json";
import { fillGroup } from "./content/fill";
import { md5 } from "./md5";
import type { Overlay } from "./overlay";
import { callPage } from "./page";
import type { PreferenceStore } from "./preferences";
import { Shelf } from "./shelf";
import type { ObjectStore } from "./store";

interface Parts {
  state: Shelf;
  store: ObjectStore;
  preferences: PreferenceStore;
  overlay: Overlay;
}

/** The user's content on the device, and what the native part does while no page needs it. */
export class UserSession implements Session {
  readonly #parts: Parts;
  /**
   * Holds an address under each job's id, apart from the state shelf, so `clear` drops the jobs
   * and leaves the status and the user's id alone.
   */
  readonly #jobs: Shelf;

  constructor(parts: Parts, storage?: Storage) {
    this.#parts = parts;
    this.#jobs = new Shelf("job", storage);
  }

  clear() {
    this.#jobs.clear();
  }

  getBootstrapStatus() {
    return (this.#parts.state.get("bootstrap") ?? "ready") as BootstrapStatus;
  }

  setBootstrapStatus(status: BootstrapStatus) {
    this.#parts.state.set("bootstrap", status);
  }

  bootstrapUser(user: Json<SessionRecord>): Json<BootstrapReply> {
    // One group or a list of them both end up as a flat list without empty entries: "233758"
    // becomes ["233758"], and a record that has no groups gives [].
    const groups = [parse(user)?.groups ?? []].flat().filter(Boolean);
    // Only the presence of the "offline" key counts, not its value. A user without groups fails
    // too, since there is nothing to fill.
    if (!this.#parts.state.has("offline") && groups.length > 0) {
      for (const group of groups) fillGroup(this.#parts.store, group);
      this.setBootstrapStatus("completed");
      return stringify({ bootstrap_status: "success", bootstrap_message: "" });
    }
    this.setBootstrapStatus("failed");
    return stringify({
      bootstrap_status: "error",
      bootstrap_message: "The content could not be downloaded.",
    });
  }

  initializeUser() {
    return true;
  }

  initializeNetworkDataBase() {}

  isUserExistInDB(user: Json<SessionRecord>) {
    return this.#parts.store.getObjectProperty("user", parse(user)?.uid ?? "") !== "";
  }

  deleteDatabase() {
    this.#parts.store.clear();
    this.#parts.preferences.clear();
    // Without a status `getBootstrapStatus` answers "ready" again. The user's id and the offline
    // mark stay on the shelf.
    this.#parts.state.delete("bootstrap");
    return true;
  }

  setUserID(uid: string) {
    this.#parts.state.set("uid", String(uid));
  }

  loginToSocialNetwork(network: "facebook" | "google") {
    this.#parts.overlay.choose(`Sign in with ${network}`, {
      "student@example.com": () => callPage("onSocialLoginSuccess", "student@example.com"),
      Cancel: () => callPage("onSocialLoginFailed", "cancelled"),
    });
  }

  getGoogleAccount() {
    return "student@example.com";
  }

  getMD5String(text: string) {
    return md5(text);
  }

  getUserSubscription() {
    return "";
  }

  updateSubscriptionFromServer() {}

  getUserNotification() {
    return stringify({ notification: [] });
  }

  getUserNotificationByID() {
    return stringify({ notification: [] });
  }

  getNotificationUnReadCount() {
    return 0;
  }

  updateNotificationReadStatus() {}

  registerCronJob(url: string, _interval: 1, id: string) {
    this.#jobs.set(id, url);
  }

  unregisterCronJob(id: string) {
    this.#jobs.delete(id);
  }

  getAllCronJobs() {
    return stringify(Array.from(this.#jobs, ([id, url]) => ({ id, url })));
  }

  startService() {}
  startBackGroundJOB() {}

  isDataSyncHappening() {
    // This is a string, and a non-empty one counts as true in JavaScript, so a caller has to
    // compare it with "0".
    return "0";
  }

  updateContent() {
    this.#parts.overlay.toast("The content is up to date");
  }
}
