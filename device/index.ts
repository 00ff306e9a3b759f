import type {
  Client,
  Device,
  Files,
  History,
  Portal as Network,
  Peers,
  Platform,
  Preferences,
  Session,
  Store,
  Tests,
} from "../src/native";
import { groupRecords } from "./content/course";
import { StandInClient } from "./native/client";
import { FileStore } from "./native/files";
import { HistoryTables } from "./native/history";
import { PortalLink } from "./native/network";
import { Overlay } from "./native/overlay";
import { dropCalls } from "./native/page";
import { Neighbours } from "./native/peers";
import { Phone } from "./native/phone";
import { PreferenceStore } from "./native/preferences";
import { connectPage } from "./native/requests";
import { UserSession } from "./native/session";
import { Shelf } from "./native/shelf";
import { ObjectStore } from "./native/store";
import { TestTables } from "./native/testseries";
import { Portal } from "./portal";
import { profile } from "./portal/accounts";

export interface Call {
  name: string;
  values: unknown[];
}

export interface Options {
  /** False: nothing outlives the page, and writing costs nothing. */
  persistent?: boolean;
  /** Milliseconds until an asynchronous call is answered. */
  latency?: number;
  /** How long one download takes. */
  downloadSeconds?: number;
}

/** The app's native part and the portal, for the demo and the tests. */
export class StandInDevice {
  readonly platform: Platform;
  readonly client: Client;
  readonly store: ObjectStore;
  readonly files: FileStore;
  readonly phone: Phone;
  readonly portal: Portal;
  readonly peers: Neighbours;
  readonly #state: Shelf;
  readonly #tests: TestTables;
  readonly #parts: { clear(): void }[];
  #calls: Call[] = [];

  constructor({ persistent = true, latency = 150, downloadSeconds = 8 }: Options = {}) {
    const storage = persistent ? localStorage : undefined;
    const state = new Shelf("state", storage);
    const overlay = new Overlay(state);
    const preferences = new PreferenceStore(storage);
    this.store = new ObjectStore(storage);
    this.files = new FileStore(this.store, overlay, downloadSeconds, storage);
    this.phone = new Phone(state, overlay, this.files);
    this.portal = new Portal(
      { now: () => Date.now() + Number(state.get("clock") ?? 0), sendText: (text) => overlay.toast(text) },
      storage,
    );
    const isOnline = () => this.phone.getNetworkState();
    this.peers = new Neighbours(this.files, isOnline, latency);
    const history = new HistoryTables(this.store, storage);
    const tests = new TestTables(this.store, this.portal, isOnline, storage);
    const session = new UserSession(
      {
        state,
        store: this.store,
        preferences,
        overlay,
        accounts: this.portal.accounts,
        files: this.files,
        tests,
      },
      storage,
    );
    this.#state = state;
    this.#tests = tests;
    this.#parts = [state, overlay, preferences, this.store, this.files, this.portal, history, tests, session];

    this.platform = {
      ...this.#listed<Store>(this.store),
      ...this.#listed<Preferences>(preferences),
      ...this.#listed<Network>(new PortalLink(this.portal, this.peers, isOnline, latency)),
      ...this.#listed<Files>(this.files),
      ...this.#listed<History>(history),
      ...this.#listed<Tests>(tests),
      ...this.#listed<Device>(this.phone),
      ...this.#listed<Session>(session),
      ...this.#listed<Peers>(this.peers),
    };
    this.client = this.#listed<Client>(new StandInClient(overlay));
  }

  /** What the page has called since the last reset, or only the calls of one operation. */
  calls(name?: string) {
    return name ? this.#calls.filter((call) => call.name === name) : this.#calls;
  }

  /** Whether the progress indicator covers the page. */
  get isBusy() {
    return this.#state.has("progress");
  }

  /** A new device, and a portal that has forgotten all but its samples. */
  reset() {
    dropCalls();
    for (const part of this.#parts) part.clear();
    this.peers.clear();
    this.setOnline(true);
    this.#calls = [];
  }

  setOnline(online: boolean) {
    if (online) this.#state.delete("offline");
    else this.#state.set("offline", "true");
    this.#tests.uploadQuiz();
  }

  /** The sign-on site takes requests, and never answers them. */
  silenceSignOnSite(isSilent: boolean) {
    if (isSilent) this.#state.set("silent", "true");
    else this.#state.delete("silent");
  }

  get isSiteSilent() {
    return this.#state.has("silent");
  }

  /** Puts the portal's clock ahead of the device's, or behind it, by milliseconds. */
  setClock(offset: number) {
    this.#state.set("clock", String(offset));
  }

  /** Leaves the device as a sign-in does: the student's content is there, and the session is stored. */
  signIn(email = "student@example.com") {
    const account = this.portal.accounts.named(email);
    if (!account) throw new Error(`${email} has no account`);
    const { password, products } = account;
    const { platform } = this;
    const save = (type: string, id: string, record: unknown) =>
      this.store.saveObject(type, id, "content", JSON.stringify(record));
    const user = {
      ...profile(account),
      sso_username: "",
      password: platform.getMD5String(password),
      isloggedin: true,
      loginRequiredOnline: false,
    };
    platform.bootstrapUser(JSON.stringify(user));
    save("currentuser", "1", user);
    save("user", user.uid, user);
    save("userproducts", user.uid, products);
    save("usergroups", user.uid, groupRecords);
    platform.setPreference("chosenDbGroup", user.groups[0] ?? "");
    platform.setPreference("bootstrappedDbGroups", JSON.stringify(user.groups));
    platform.setUserID(user.uid);
    if (email === "newcomer@example.com") {
      platform.setPreference("first_time_register", "true");
      platform.setProperty("showCoachMark", "true");
    }
    this.#calls = [];
    return user;
  }

  /** The part's operations as plain functions that note each call. */
  #listed<T extends object>(part: T): T {
    const operations: Record<string, unknown> = {};
    for (const owner of [Object.getPrototypeOf(part), part]) {
      if (owner === Object.prototype) continue;
      for (const name of Object.getOwnPropertyNames(owner)) {
        const operation: unknown = Reflect.get(part, name);
        if (name === "constructor" || typeof operation !== "function") continue;
        operations[name] = (...values: unknown[]) => {
          this.#calls.push({ name, values });
          return operation.apply(part, values);
        };
      }
    }
    return operations as T;
  }
}

declare global {
  interface Window {
    device?: StandInDevice;
  }
}

/** Puts the native objects on `window`; the page's own modules must load after this. */
export function install(options?: Options) {
  const device = new StandInDevice(options);
  window.Platform = device.platform;
  window.Client = device.client;
  window.device = device;
  connectPage(device);
  return device;
}
