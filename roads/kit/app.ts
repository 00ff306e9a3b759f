import type { Page } from "playwright";
import type { StandInDevice } from "../../device";
import { START_PAGE } from "./webview";

/** The app in a student's hands. What it has no word for, Playwright's `page` does. */
export class App {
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

  /** Taps one button after the other, each as soon as it is there. */
  async tap(...names: (string | RegExp)[]) {
    for (const name of names) await this.button(name).tap();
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
