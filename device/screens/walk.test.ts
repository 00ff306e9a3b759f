/*
 * Opens every sample screen in a browser and checks that it draws something new, ends its progress
 * indicator, has no serious accessibility findings and can be left with back. The way to the
 * screen is walked first and its content noted, so that the last step can be judged by what it
 * adds. The spies are shared by all tests, so their counts are cleared before they are read.
 */
import axe from "axe-core";
import { describe, expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { CONTROLLER } from "../../src/core/controller";
import { navigation } from "../../src/core/startpage";
import type { ScreenKey } from "../../src/core/tables";
import { handleBackClick } from "../../src/shell/frame/back/back";
import { isOpen } from "../app";
import { device } from "../test";
import { areas, samples } from ".";
import { approach } from "./open";

/**
 * Replaced so that going to another page doesn't unload the test; the call itself counts as
 * leaving.
 */
const openPage = vi.spyOn(navigation, "open").mockImplementation(() => {});
/**
 * Only watched: the real handler still runs.
 */
const onBack = vi.spyOn(CONTROLLER, "onBack");
const QUICKLY = { interval: 10 };

/** What the student can read or look at, apart from the header and the footer. */
function content(): Element[] {
  return Array.from(document.querySelectorAll("body :not(#header_wrapper *, #footer_wrapper *)")).filter(
    (element) =>
      (element.matches("img, video, canvas, iframe") ||
        Array.from(element.childNodes).some((node) => node instanceof Text && node.data.trim())) &&
      element.checkVisibility(),
  );
}

async function seriousFindings(): Promise<string[]> {
  // Text that is still fading in has too little contrast.
  for (const animation of document.getAnimations()) {
    // An animation without an end can't be finished; finish() would throw.
    if (animation.effect?.getComputedTiming().endTime !== Infinity) animation.finish();
  }
  const { violations } = await axe.run(document.body, {
    resultTypes: ["violations"],
    iframes: false,
    preload: false,
  });
  return violations
    .filter(({ impact }) => impact === "serious" || impact === "critical")
    .flatMap(({ id, nodes }) =>
      nodes.map(({ target, failureSummary }) => `${id} at ${target}: ${failureSummary}`),
    );
}

/** Frames of other sites whose links could put such a site in the app's place. The viewer is a page of the app. */
const looseFrames = () =>
  Array.from(document.querySelectorAll<HTMLIFrameElement>("iframe:not(#ebookview-frame)"))
    .filter(({ sandbox }) => !sandbox.length || /top-navigation/.test(sandbox.value))
    .map(({ id, src }) => `${id} ${src}`);

/** The first presses may only close what lies over the screen. */
function pressBack(): void {
  // Without clearing, a call from an earlier press would end the loop before the first one.
  onBack.mockClear();
  // Stops as soon as a press reaches the screen itself, and after five presses in any case, so a
  // layer that won't close can't hang the test.
  for (let presses = 0; presses < 5 && !onBack.mock.calls.length; presses++) handleBackClick();
}

describe.each(Object.entries(areas))("area %s", (_, area) => {
  test.each(Object.keys(area) as ScreenKey[])("%s draws, is accessible and can be left", async (key) => {
    const { shows, warnsFirst, leaveBy } = samples[key];
    const enter = await approach(device, key);
    // Noted after the earlier screens and before the last step. Elements are compared by identity,
    // so old ones that merely change their text don't count as drawn.
    const before = new Set(content());
    await enter();
    await isOpen(key);

    if (shows !== false) {
      await expect
        .poll(() => content().some((element) => !before.has(element)), { ...QUICKLY, message: "draws" })
        .toBe(true);
      if (shows) await expect.element(page.getByText(shows).first()).toBeVisible();
      await expect
        .poll(() => device.isBusy, { ...QUICKLY, message: "ends the progress indicator" })
        .toBe(false);
      // The soft checks let the test go on, so one run reports these findings and still tries
      // back.
      expect.soft(await seriousFindings()).toEqual([]);
      expect.soft(looseFrames(), "keeps its place from other sites").toEqual([]);
    }

    // Compared as a pair, so a failure shows both the screen that is active and any request to
    // close the app.
    expect([CONTROLLER.activeViewName, device.calls("closeApplication")], "stays until back").toEqual([
      key,
      [],
    ]);
    if (samples[key].staysOnBack) return;
    openPage.mockClear();
    pressBack();
    // The second press clears the count again, so it reaches the screen anew after the warning.
    if (warnsFirst) pressBack();
    if (leaveBy) await page.getByRole("button", { name: leaveBy, exact: true }).click();
    // Leaving means another screen, a request to close the app or a page opened through
    // navigation. It is polled because the next screen may take a while.
    const hasLeft = () =>
      CONTROLLER.activeViewName !== key ||
      device.calls("closeApplication").length + openPage.mock.calls.length > 0;
    await expect.poll(hasLeft, { ...QUICKLY, message: "leads somewhere on back" }).toBe(true);
  });
});
