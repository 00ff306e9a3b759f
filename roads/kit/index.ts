import { expect as playwrightExpect } from "playwright/test";
import { afterAll, test } from "vitest";
import { App } from "./app";
import { watchErrors } from "./errors";
import { HOME_SCREEN } from "./server";
import { type DeviceOptions, launch } from "./webview";

export type { App };

/** A busy machine takes its time; only what never comes fails a road. */
const PATIENCE = 40_000;

export const expect = playwrightExpect.configure({ timeout: PATIENCE });

interface RoadOptions extends DeviceOptions {
  /** The folder of the build. */
  build?: string;
  /** What the page may log on this road. */
  expectedErrors?: RegExp;
}

const builds = new Map<string | undefined, ReturnType<typeof launch>>();
afterAll(async () => {
  for (const build of builds.values()) await (await build).close();
});

/** A test that begins with an empty device, on which the app has not been started. */
export function road(name: string, walk: (app: App) => Promise<void>, options: RoadOptions = {}) {
  const { build, expectedErrors, ...device } = options;
  test(name, async ({ onTestFinished }) => {
    const launched = builds.get(build) ?? launch(build);
    builds.set(build, launched);
    const page = await (await launched).newDevice({ downloadSeconds: 1, ...device });
    onTestFinished(() => page.close());
    page.setDefaultTimeout(PATIENCE);
    const errors = await watchErrors(page);
    const app = new App(page);
    await page.goto(HOME_SCREEN);
    try {
      await walk(app);
    } catch (error) {
      console.log(`The road ended here: ${await app.screenshot(`failed ${name}`)}`, errors);
      throw error;
    }
    expect(errors.filter((error) => !expectedErrors?.test(error))).toEqual([]);
  });
}
