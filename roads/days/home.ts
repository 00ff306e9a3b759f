import { expect as playwrightExpect } from "playwright/test";
import type { StandInDevice } from "../../device";
import type { App } from "../kit/app";
import type { Home } from "./outing";
import { back, unlessLeft } from "./page";

/** What is still there after that isn't slow, but left behind. */
const expect = playwrightExpect.configure({ timeout: 20_000 });

/** Leads back to the first screen by the back key, which then closes the app, and finds nothing left behind there. */
export async function comeHome(app: App, home: Home) {
  // The last tap may only now lead back from another site.
  while (!(await unlessLeft(app.setOnline(true).then(() => true))));
  let presses = 0;
  while (!(await unlessLeft(leavesHome(app, home)))) {
    expect(++presses, "Back leads out of every screen").toBeLessThan(30);
  }
  await expect
    .poll(() => app.page.evaluate(leftBehind))
    .toEqual({ layers: [], viewings: [], covered: 0, isBusy: false, isUpright: true });
}

/** What opens now still finds its way back. */
export async function goTheUsualWay(app: App, home: Home) {
  const way = [
    ...(home === "hub" ? ["Subjects"] : []),
    /^Physics/,
    "Electric Charges and Fields",
    /^Coulomb's Law 01:00/,
  ];
  for (const name of way) {
    await expect(app.button(name)).toBeVisible();
    await app.tap(name);
  }
  await expect(app.page.locator("video")).toBeVisible();
  for (const behind of way.reverse()) {
    await app.back();
    await expect(app.button(behind)).toBeVisible();
  }
}

/** One press on the back key. Questions are answered first: back alone would ask some of them again. */
async function leavesHome(app: App, home: Home) {
  await expect.poll(() => app.device((device) => device.isBusy), "The progress indicator ends").toBe(false);
  // Another layer may lie over a message, and is left first.
  const reachable = app.page.locator("body > :not([inert])");
  const consent = reachable.getByRole("dialog").getByRole("button", { name: /^Ok$/i });
  if (await consent.isVisible()) {
    await app.tap(consent);
    return false;
  }
  const isHome = await app.button(home === "hub" ? "Test Series" : /^Chemistry/).isVisible();
  const isClosed = await back(app);
  if (isClosed && !isHome) await app.restart();
  await app.page.waitForTimeout(400);
  return isClosed && isHome;
}

/** Runs in the page. */
function leftBehind() {
  const { device } = window as unknown as { device: StandInDevice };
  const viewings = Object.entries(localStorage)
    .filter(([key]) => key.startsWith("device/viewing/"))
    .map(([, text]) => JSON.parse(text))
    // That of a quiz waits for a result, and whoever ends the app leaves that of the running lecture.
    .filter(({ type }) => type !== "quiz" && type !== "test_collection")
    .filter(
      ({ endtime, starttime }) => endtime === "0" && starttime > Number(sessionStorage.getItem("ended")),
    );
  return {
    layers: Array.from(document.querySelectorAll("[role=dialog]"), (layer) => layer.textContent),
    viewings,
    covered: document.querySelectorAll("[inert]").length,
    isBusy: device.isBusy,
    isUpright: innerWidth < innerHeight,
  };
}
