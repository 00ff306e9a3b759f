import type { Json } from "./json";
import type { Id } from "./store";

export type BootstrapStatus = "ready" | "started" | "completed" | "failed";

export interface BootstrapReply {
  /** "success", or a word for the failure. */
  bootstrap_status: string;
  bootstrap_message: string;
}

/** The signed-in user's record; the native side reads these fields of it. */
export interface SessionRecord {
  uid?: string;
  groups: string | string[];
}

/** Polls its address; the id names what it brings. */
interface CronJob {
  id: string;
  url: string;
}

/**
 * Asks for a product, a subject, a chapter in its subject or, with an empty subject, a chapter by itself. The student's
 * id alone asks for any subscription.
 */
export interface SubscriptionQuery {
  uid: string;
  /** The subject. */
  category_id?: string;
  /** The chapter. */
  collection_id?: string;
  sku_id?: string;
}

export interface Subscription {
  /** The test collection that the product holds. */
  collection_id?: string;
}

export interface Notification {
  nid: string;
  /** "action" opens something, "general" is news. */
  c_type: string;
  title: string;
  /** Markup. */
  description: string;
  /** Unix seconds. */
  created: string | number;
  /** Group ids, joined by commas. */
  group?: string;
  /** What it opens, and its data: `shell/links/targets` lists them. */
  action_type?: string;
  action_data?: unknown;
}

export interface Session {
  getBootstrapStatus(): BootstrapStatus;
  setBootstrapStatus(status: BootstrapStatus): void;
  /**
   * Fills the store for the record's groups, all of the student's when it names none. Each record is then related to
   * those below it: a group to its "subject" and "test_collection", a subject to its "chapter", a chapter to its
   * "topic", "book" and "quiz", a topic to its "content" and "supportdocs", a content to its "videoindex". The group is
   * also related to every chapter, topic, content, book and quiz, in the portal's order. Beside them lie the "lang" and
   * "videofeedbackoption" records, and the tests of the collections in the tables that `Tests` reads.
   */
  bootstrapUser(user: Json<SessionRecord>): Json<BootstrapReply>;
  /** Opens the database with the content of the record's groups. The pages go on whatever it answers. */
  initializeUser(user: Json<SessionRecord>): boolean;
  /** Makes an empty database, which the pages then fill from the portal. */
  initializeNetworkDataBase(): void;
  /** Whether a database on the device holds this student's content. */
  isUserExistInDB(user: Json<SessionRecord>): boolean;
  /** Wipes records, preferences and properties. */
  deleteDatabase(): boolean;
  setUserID(uid: string): void;

  /** Answers through `onSocialLoginSuccess` or `onSocialLoginFailed`. */
  loginToSocialNetwork(network: "facebook" | "google"): void;
  /** The e-mail address of the device's account, or "". */
  getGoogleAccount(): string;
  getMD5String(text: string): string;

  /** "", "[]" or "{}" when there is none. */
  getUserSubscription(query: Json<SubscriptionQuery>): Json<Subscription[]>;
  updateSubscriptionFromServer(): void;

  /** The notifications, without their `action_data`. */
  getUserNotification(uid: string): Json<{ notification: Notification[] }>;
  getUserNotificationByID(uid: string, nid: Id): Json<{ notification: Notification[] }>;
  getNotificationUnReadCount(uid: string): number;
  updateNotificationReadStatus(uid: string, nid: Id, read: 1): void;

  /** The address is asked at regular times, also while no page is open. The pages rely on no unit of the interval. */
  registerCronJob(url: string, interval: 1, id: string): void;
  unregisterCronJob(id: string): void;
  getAllCronJobs(): Json<CronJob[]>;
  /** The service that works without a page, and its comparison of the content with the portal's. */
  startService(): void;
  startBackGroundJOB(start: true): void;
  /** "1" while it runs. */
  isDataSyncHappening(): string;
  updateContent(): void;
}
