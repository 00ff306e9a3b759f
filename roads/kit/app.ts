import type { Locator, Page } from "playwright";
import type { StandInDevice } from "../../device";
import { START_PAGE } from "./webview";

interface Spot {
  x: number;
  y: number;
}

/** A button by its name, or whatever else there is on the page. */
type Target = string | RegExp | Locator;

/** The app in a student's hands. What it has no word for, Playwright's `page` does. */
export class App {
  /** Where it was tapped last. */
  #spot: Spot = { x: 0, y: 0 };

  constructor(readonly page: Page) {}

  /** Starts the app, or ends it and starts it again: only what the device keeps is left. */
  async restart() {
    await this.page.goto(START_PAGE);
  }

  /** Starts the app for a student who has signed in earlier. */
  async signIn(email?: string) {
    await this.device((device, email) => device.signIn(email), email);
    await this.restart();
  }

  /** The first button, link or tab that has these words in its name; a pattern says it more exactly. */
  button(name: string | RegExp) {
    const of = (role: "button" | "link" | "tab") => this.page.getByRole(role, { name });
    return of("button").or(of("link")).or(of("tab")).first();
  }

  /** The first place where the student sees these words, the device's notices included. */
  text(text: string | RegExp) {
    return this.page.getByText(text).filter({ visible: true }).first();
  }

  /** Taps one after the other, each as soon as it is there and has been seen. */
  async tap(...targets: Target[]) {
    for (const target of targets) {
      await this.#aimAt(target);
      await this.#find(target).tap();
    }
  }

  /** The second tap comes from habit, before anybody can see what the first one does. */
  async tapTwice(target: Target) {
    const spot = await this.#aimAt(target);
    const screen = await this.page.context().newCDPSession(this.page);
    const touch = (type: "touchStart" | "touchEnd", touchPoints: (typeof spot)[]) =>
      screen.send("Input.dispatchTouchEvent", { type, touchPoints });
    const tap = () => [touch("touchStart", [spot]), touch("touchEnd", [])];
    // The finger doesn't wait for a slow page.
    const first = tap();
    await this.page.waitForTimeout(80);
    await Promise.all([...first, ...tap()]);
    await screen.detach();
    // What the second one does would show by then.
    await this.page.waitForTimeout(500);
  }

  #find(target: Target) {
    return typeof target === "string" || target instanceof RegExp ? this.button(target) : target;
  }

  /** Finds the place without a trial tap: the app would see that one, and take the real one for a second from habit. */
  async #aimAt(target: Target) {
    let spot: Spot | undefined;
    while (!spot) {
      await this.#find(target).waitFor();
      spot = await this.#find(target).evaluate(whereItRests, this.#spot);
    }
    this.#spot = spot;
    return spot;
  }

  /** Types into the fields with these labels. */
  async fill(entries: Record<string, string>) {
    for (const [label, value] of Object.entries(entries)) {
      await this.page.getByLabel(label, { exact: true }).fill(value);
    }
  }

  /** The device's back key. */
  async back() {
    await this.page.evaluate("handleBackClick()");
  }

  async setOnline(online: boolean) {
    await this.device((device, online) => device.setOnline(online), online);
  }

  /** Runs in the page, and so knows nothing of the test but `value`. */
  async device<Result, Value>(use: (device: StandInDevice, value: Value) => Result, value?: Value) {
    return (await this.page.evaluate(`(${use})(device, ${JSON.stringify(value)})`)) as Awaited<Result>;
  }

  async screenshot(name: string) {
    const { width, height } = this.page.viewportSize() ?? {};
    const path = `.cache/screenshots/${name.replace(/\W+/g, "-")}-${width}x${height}.png`;
    await this.page.screenshot({ path, animations: "disabled" });
    return path;
  }
}

/**
 * Runs in the page. The middle of an element that may still come sliding in, or nothing when the last tap has taken it
 * away. On the spot of that tap it has to lie still for longer: the app would take the next one for one from habit.
 */
async function whereItRests(element: Element, last: Spot) {
  element.scrollIntoView({ block: "nearest" });
  let [x, y, since] = [Number.NaN, Number.NaN, 0];
  for (;;) {
    // The first of these shows what the last tap has done.
    await new Promise(requestAnimationFrame);
    if (!element.isConnected) return;
    const box = element.getBoundingClientRect();
    const [middle, centre] = [box.x + box.width / 2, box.y + box.height / 2];
    const isNear = Math.hypot(middle - last.x, centre - last.y) < 50;
    if (middle !== x || centre !== y) [x, y, since] = [middle, centre, performance.now()];
    else if (performance.now() - since > (isNear ? 350 : 0)) return { x, y };
  }
}
