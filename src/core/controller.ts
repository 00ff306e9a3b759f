import { platform, stringify } from "../native";
import { logError } from "../native/guard";
import { appears } from "./dom/taps";
import { awaitArrival, endApproach, enterLife, takeOver } from "./life/life";
import { endProgress, settleProgress } from "./life/progress";
import type { Origin, Place } from "./origin";
import { type Constructor, Registry, type Table } from "./registry";
import type { ScreenEntry, ScreenKey, ScreenParams, Screens, ServiceKey, Services } from "./tables";
import type { Variables } from "./variables";
import type { View } from "./view";

/** A screen that could not be opened. */
export interface Failure {
  key: ScreenKey;
  /** Missing where the screen's module did not load: the browser tries that again only on a new page. */
  retry?: () => void;
}

/** What takes the place of a screen that may not open, or can't. */
export interface Safeguards {
  needsSignin(): boolean;
  openSignin(): void;
  /** The screen that tells of a failed load. It is drawn with the `Failure`, where there is one. */
  FailureView: Constructor<View>;
}

export class Controller {
  /** The screen that gets the back key, and its key. Overlays put themselves here and back again. */
  activeView: View | undefined;
  activeViewName: ScreenKey | undefined;
  /** The key of the screen that draws; `activeViewName` still names the one being left. */
  targetViewname: ScreenKey | undefined;

  safeguards: Safeguards | undefined;

  /** What opens now is opened from here. A list notes itself as it draws, a notification once it may open. */
  origin: Origin = { from: "AllSubjects" };

  #services = new Registry<object>({});
  #screens = new Registry<View>({});
  readonly #variables: Partial<Variables> = {};
  /** The screen on display, those it lives in, and their child views. */
  #alive: View[] = [];
  #lastOpened: Promise<void> = Promise.resolve();
  /** The screen that was asked for last, until it draws. */
  #coming: { key: string; params: unknown[] } | undefined;

  loadConfig(services: Table<object>, screens: Table<View>): void {
    this.#services = new Registry(services);
    this.#screens = new Registry(screens);
  }

  /**
   * Opens a screen once the caller's code has run to its end. Screens asked for one after the other draw
   * in that order, however long their modules take. Whoever taps again while one is on its way gets that one.
   */
  loadView<K extends ScreenKey>(key: K, ...params: ScreenParams<K>): void {
    if (this.#coming?.key === key && stringify(this.#coming.params) === stringify(params)) return;
    this.#coming = { key, params };
    this.#lastOpened = this.#open(key, params, this.#lastOpened).catch(logScreenError);
    awaitArrival(this.#lastOpened);
    endApproach();
    // What the page before may have left open closes with the first screen.
    settleProgress();
  }

  /** Hands over a new screen object, neither drawn nor active. It ends with the screen on display. */
  loadChildView<K extends ScreenKey>(key: K, use: (view: Screens[K]) => void, failed?: () => void): void {
    this.#loadScreen(key)
      .then((Screen) => {
        const view = new Screen();
        this.#alive.push(view);
        use(view as Screens[K]);
      })
      .catch((error) => {
        logScreenError(error);
        failed?.();
      });
  }

  /** For shared code that would lead to a screen which not every configuration has. */
  hasView(key: ScreenKey): boolean {
    return this.#entry(key) !== undefined;
  }

  /** Fetches the code of a screen that is likely to come next. What fails here is reported when it is opened. */
  prepareView(key: ScreenKey): void {
    this.#loadScreen(key).catch(() => {});
  }

  /** The one object of a screen that is kept for the page's life and never drawn. Nothing calls this at present. */
  getView<K extends ScreenKey>(key: K): Screens[K] {
    return this.#screens.get(key) as Screens[K];
  }

  /** For code that works before the first screen: the services are there once the promise resolves. */
  async loadServices(...keys: ServiceKey[]): Promise<void> {
    await Promise.all(Array.from(this.#services.withNeeds(keys), (name) => this.#services.load(name)));
  }

  getService<K extends ServiceKey>(key: K): Services[K] {
    return this.#services.get(key) as Services[K];
  }

  getVariable<K extends keyof Variables>(name: K): Variables[K] | undefined;
  /** The key of the screen to return to. */
  getVariable(name: "previousView"): Origin["from"];
  getVariable(name: keyof Variables | "previousView"): unknown {
    return name === "previousView" ? this.origin.from : this.#variables[name];
  }

  setVariable<K extends keyof Variables>(name: K, value: Variables[K] | undefined): void {
    this.#variables[name] = value;
    if (name === "activegroupid") platform.setPreference(name, String(value ?? ""));
  }

  /** A screen that draws over another calls this. Once it has drawn, the one beneath is the active one again. */
  keepActiveView(): void {
    const { activeView, activeViewName } = this;
    queueMicrotask(() => Object.assign(this, { activeView, activeViewName }));
  }

  get place(): Place {
    const { activegroupid, activecatid, activecourseid, activechapterid } = this.#variables;
    return {
      groupid: activegroupid ?? "",
      catid: activecatid ?? "",
      courseid: activecourseid ?? "",
      chapterid: activechapterid ?? "",
    };
  }

  /** The student is there now. What isn't named is not open; only the group stays. */
  enter({ groupid, catid = "", courseid = "", chapterid = "" }: Partial<Place>): void {
    if (groupid) this.setVariable("activegroupid", groupid);
    this.setVariable("activecatid", catid);
    this.setVariable("activecourseid", courseid);
    this.setVariable("activechapterid", chapterid);
  }

  onBack(): void {
    endApproach();
    if (this.activeView) this.activeView.onBack();
    else platform.closeApplication();
  }

  /** Puts a notice with a way on in the place of what has failed. */
  showFailure(failure?: Failure): void {
    if (this.safeguards) this.#show(undefined, this.safeguards.FailureView, [failure]);
  }

  async #open(key: ScreenKey, params: unknown[], before: Promise<void>): Promise<void> {
    const [Screen, asked] = await Promise.all([
      this.#loadScreen(key).catch(logScreenError),
      Promise.resolve().then(() => this.#whereabouts()),
    ]);
    await before;
    // Another screen was still on its way, and has noted where that one is.
    if (asked.activeView !== this.activeView) {
      this.enter(asked.place);
      this.origin = asked.origin;
    }
    if (this.#coming?.params === params) this.#coming = undefined;
    // Asked only now, as the portal may have shut the student out while the screen was loading.
    if (!this.#entry(key)?.withoutSignin && this.safeguards?.needsSignin())
      return this.safeguards.openSignin();
    const retry = () => this.loadView(key, ...(params as ScreenParams<ScreenKey>));
    const fail = () => this.showFailure(Screen ? { key, retry } : { key });
    if (Screen) this.#show(key, Screen, params, fail);
    else fail();
  }

  /** Where the student is, noted when they leave for another screen. */
  #whereabouts() {
    const { activeView, place, origin } = this;
    return { activeView, place, origin };
  }

  #entry(key: string): ScreenEntry | undefined {
    return this.#screens.table[key] as ScreenEntry | undefined;
  }

  /** Never done before the caller has returned, also when every module is there. */
  async #loadScreen(key: string): Promise<Constructor<View>> {
    const services = this.#entry(key)?.services ?? [];
    const [Screen] = await Promise.all([
      this.#screens.load(key),
      this.loadServices(...services),
      new Promise((callerReturned) => setTimeout(callerReturned)),
    ]);
    return Screen;
  }

  /** A screen may also fail after it has drawn a part. */
  #show(key: ScreenKey | undefined, Screen: Constructor<View>, params: unknown[], fail = () => {}): void {
    this.targetViewname = key;
    let view: View | undefined;
    try {
      view = new Screen();
      const { life } = view;
      enterLife(life);
      Promise.resolve(view.render(...params)).catch((error) => {
        logScreenError(error);
        if (!life.aborted) fail();
      });
    } catch (error) {
      view?.end();
      logScreenError(error);
      return fail();
    }
    // The topmost ends first, as what lies over a screen gives it back as it was.
    if (!view.staysWithin) {
      for (const left of this.#alive.splice(0).reverse()) left.end();
      takeOver(view.life);
    }
    appears();
    this.#alive.push(view);
    this.activeView = view;
    this.activeViewName = key;
  }
}

export const CONTROLLER = new Controller();

function logScreenError(error: unknown): undefined {
  logError("Exception thrown while loading the view ", error);
  endProgress();
}
