import type { Page } from "playwright";
import type { StandInDevice } from "../../device";
import { START_PAGE } from "./webview";

/** The app in a student's hands. What it has no word for, Playwright's `page` does. */
export class App {
  /** Where the last button was tapped. */
  #spot = { x: 0, y: 0 };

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

  /** Taps one button after the other, each as soon as it is there and has been seen. */
  async tap(...names: (string | RegExp)[]) {
    for (const name of names) {
      await this.#aimAt(name);
      await this.button(name).tap();
    }
  }

  /** The second tap comes from habit, before anybody can see what the first one does. */
  async tapTwice(name: string | RegExp) {
    const { x, y } = await this.#aimAt(name);
    await this.button(name).tap();
    await this.page.touchscreen.tap(x, y);
    // What the second one does would show by then.
    await this.page.waitForTimeout(500);
  }

  /** On the spot that was tapped last, the app would take a hasty tap for one from habit. */
  async #aimAt(name: string | RegExp) {
    // Not by a trial tap: the app would see it, and take the real one for a second from habit.
    await this.button(name).waitFor();
    const spot = await this.button(name).evaluate(whereItRests);
    if (Math.hypot(spot.x - this.#spot.x, spot.y - this.#spot.y) < 50) await this.page.waitForTimeout(350);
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

/** Runs in the page. The middle of an element that may still come sliding in. */
async function whereItRests(element: Element) {
  element.scrollIntoView({ block: "nearest" });
  for (let last = ""; ; ) {
    const { x, y, width, height } = element.getBoundingClientRect();
    const spot = { x: x + width / 2, y: y + height / 2 };
    if (last === JSON.stringify(spot)) return spot;
    last = JSON.stringify(spot);
    await new Promise(requestAnimationFrame);
  }
}
