/*
 * Fills the device for a user who signs in and answers the page's questions about that user.
 * bootstrapUser works out the groups, fills the object store and the test tables for each, and
 * leaves the outcome on the state shelf, where getBootstrapStatus finds it. Cron jobs and read
 * marks live on two shelves of its own, and the rest belongs to the parts handed in. That is why
 * clear and deleteDatabase empty different things.
 */
import { md5 } from "../../src/core/md5";
import type {
  BootstrapReply,
  BootstrapStatus,
  Id,
  Session,
  SessionRecord,
  Subscription,
  SubscriptionQuery,
} from "../../src/native";
import { type Json, parse, stringify } from "../../src/native/json";
import { memoryCard } from "../content/card";
import { liesIn } from "../content/course";
import { fillGroup } from "../content/fill";
import { notifications } from "../content/notifications";
import type { Accounts } from "../portal/accounts";
import { compareWithPaper } from "../portal/paper";
import type { FileStore } from "./files";
import type { Overlay } from "./overlay";
import { callPage } from "./page";
import type { PreferenceStore } from "./preferences";
import { Shelf } from "./shelf";
import type { ObjectStore } from "./store";
import type { TestTables } from "./testseries";

interface Parts {
  state: Shelf;
  store: ObjectStore;
  preferences: PreferenceStore;
  overlay: Overlay;
  accounts: Accounts;
  files: FileStore;
  tests: TestTables;
}

/** The user's content on the device, and what the native part does while no page needs it. */
export class UserSession implements Session {
  readonly #parts: Parts;
  readonly #jobs: Shelf;
  readonly #readNotifications: Shelf;
  /**
   * The time in milliseconds at which the current sync counts as over; 0 before the first one.
   */
  #syncEnd = 0;

  constructor(parts: Parts, storage?: Storage) {
    this.#parts = parts;
    this.#jobs = new Shelf("job", storage);
    this.#readNotifications = new Shelf("notification", storage);
  }

  clear() {
    this.#jobs.clear();
    this.#readNotifications.clear();
  }

  getBootstrapStatus() {
    return (this.#parts.state.get("bootstrap") ?? "ready") as BootstrapStatus;
  }

  setBootstrapStatus(status: BootstrapStatus) {
    this.#parts.state.set("bootstrap", status);
  }

  bootstrapUser(user: Json<SessionRecord>): Json<BootstrapReply> {
    const { uid, groups = [] } = parse(user) ?? {};
    const owned = this.#parts.accounts.named(uid)?.products.flatMap((product) => product.groups) ?? [];
    // An empty text asks for all groups of the user's products, each once. Otherwise one id or a
    // list will do, and blanks drop out: "5" and ["5", ""] both give ["5"]. Missing groups leave
    // nothing wanted, which ends in the error reply below.
    const wanted = groups === "" ? [...new Set(owned)] : [groups].flat().filter(Boolean);
    if (this.#parts.state.has("offline") || !wanted.length) {
      this.setBootstrapStatus("failed");
      const bootstrap_message = "The content could not be downloaded.";
      return stringify({ bootstrap_status: "error", bootstrap_message });
    }
    for (const group of wanted) {
      fillGroup(this.#parts.store, group);
      this.#parts.tests.fillGroup(group);
    }
    // Only the first group decides the card, however many were filled.
    this.#insertCard(uid, wanted[0]);
    // Comes last, so that "completed" is not stored before every group is filled. If a step above
    // throws, the earlier status stays.
    this.setBootstrapStatus("completed");
    return stringify({ bootstrap_status: "success", bootstrap_message: "" });
  }

  /** Students of a memory-card product have their first card in the device. */
  #insertCard(uid?: string, group = "") {
    const isOnCard = this.#parts.accounts.named(uid)?.products.some(({ type }) => type.includes("sdcard"));
    if (isOnCard) this.#parts.files.insertCard(memoryCard(group));
  }

  initializeUser() {
    return true;
  }

  initializeNetworkDataBase() {}

  isUserExistInDB(user: Json<SessionRecord>) {
    // A missing record reads as an empty text, so a user exists here once a record has been saved
    // under the uid.
    return this.#parts.store.getObjectProperty("user", parse(user)?.uid ?? "") !== "";
  }

  deleteDatabase() {
    this.#parts.store.clear();
    this.#parts.preferences.clear();
    return true;
  }

  setUserID() {}

  loginToSocialNetwork(network: "facebook" | "google") {
    this.#parts.overlay.choose(`Sign in with ${network}`, {
      "student@example.com": () => callPage("onSocialLoginSuccess", "student@example.com"),
      "new@example.com": () => callPage("onSocialLoginSuccess", "new@example.com"),
      Cancel: () => callPage("onSocialLoginFailed", "cancelled"),
    });
  }

  getGoogleAccount() {
    return "student@example.com";
  }

  getMD5String(text: string) {
    return md5(text);
  }

  /** Whoever has bought a product is subscribed to every chapter of every subject. */
  getUserSubscription(text: Json<SubscriptionQuery>): Json<Subscription[]> {
    const { uid, category_id: subject, collection_id } = parse(text) ?? {};
    const isForSale = liesIn(collection_id || subject || "", collection_id, subject);
    return isForSale && this.#parts.accounts.hasBought(uid) ? stringify([{ collection_id }]) : "";
  }

  updateSubscriptionFromServer() {}

  getUserNotification() {
    // The list leaves out action_data; getUserNotificationByID hands over the whole notification.
    return stringify({ notification: notifications().map(({ action_data: _, ...shown }) => shown) });
  }

  getUserNotificationByID(_uid: string, nid: Id) {
    return stringify({ notification: notifications().filter((sent) => sent.nid === String(nid)) });
  }

  getNotificationUnReadCount(uid: string) {
    // Marks carry the user's id: after user 7 reads notification 12 the key is "7/12", and the
    // count of another user stays the same.
    return notifications().filter(({ nid }) => !this.#readNotifications.has(`${uid}/${nid}`)).length;
  }

  updateNotificationReadStatus(uid: string, nid: Id) {
    this.#readNotifications.set(`${uid}/${nid}`, "1");
  }

  registerCronJob(url: string, _interval: 1, id: string) {
    compareWithPaper("GET", url);
    // Registering an id again replaces its url. The interval is not kept.
    this.#jobs.set(id, url);
  }

  unregisterCronJob(id: string) {
    this.#jobs.delete(id);
  }

  getAllCronJobs() {
    return stringify(Array.from(this.#jobs, ([id, url]) => ({ id, url })));
  }

  startService() {}

  startBackGroundJOB() {
    // Nothing has to stop the sync, as isDataSyncHappening compares the clock with this end.
    // Started at 10000, it reads "1" up to 12999 and "0" from 13000. Starting again moves the end.
    this.#syncEnd = Date.now() + 3000;
  }

  isDataSyncHappening() {
    return Date.now() < this.#syncEnd ? "1" : "0";
  }

  updateContent() {
    this.#parts.overlay.toast("Updating the content");
    this.startBackGroundJOB();
  }
}
