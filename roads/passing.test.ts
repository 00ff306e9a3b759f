/*
 * Sets up a screen with something open or still opening, lets an outside event in, and checks
 * which screen is left. The event is a notification handed to the page's own handler, in one road
 * followed by a back press. Three roads also check that device.isBusy falls back to false, so that
 * no wait is left hanging. The last road has no notification: it follows that same flag across a
 * reset of the app.
 */
import { type App, expect, road } from "./kit";

// Something from outside comes in between while a screen has opened something over itself.

const PHYSICS = "2726";
const CHAPTER = "3121";

/**
 * The ids lead down to one video. Note the keys: catid carries the subject and course carries the
 * chapter.
 */
const LECTURE = {
  c_type: "action",
  action_type: "video",
  action_data: { catid: PHYSICS, course: CHAPTER, category: "41211", video: "511211" },
};

/** A tap on a notice in the system's tray. */
const follow = (app: App, notification: object) =>
  app.page.evaluate(`handleAndroidNotificationClick(${JSON.stringify(notification)})`);

/**
 * Hands in the paper without an answer and stops at the first Submit. The callers go on from there
 * with a second Submit, which raises the question about the end.
 */
async function takeTest(app: App) {
  await app.signIn();
  await app.tap("Physics", "Electric Charges and Fields", /^Test/);
  await app.tap(app.page.getByRole("listitem").filter({ hasText: "Revision Paper" }).getByText("Start Test"));
  await app.tap("Continue", "All questions", "Submit");
}

/** The lecture plays, and nothing lies over it. */
async function plays(app: App) {
  await expect(app.page.locator("#content_wrapper video")).toBeVisible();
  await expect(app.page.getByRole("dialog")).toHaveCount(0);
  // Polled, because the busy flag may fall a little after the video has become visible.
  await expect.poll(() => app.device((device) => device.isBusy)).toBe(false);
}

road("a notified lecture takes the question about a test's end along", async (app) => {
  await takeTest(app);
  await app.tap("Submit");
  await expect(app.page.getByRole("dialog")).toContainText("Do you want to submit");
  await follow(app, LECTURE);
  await plays(app);
});

road("what is notified during a solution opens in its place, not beneath it", async (app) => {
  await takeTest(app);
  await app.tap("Submit", "Ok", "Ok", "Unattempted");
  // Steps on until the wanted question shows, so the road does not depend on its place among the
  // unattempted ones. It needs that question to be among them, or Next runs out.
  while (!(await app.text("Which of these are vectors?").isVisible())) await app.tap("Next");
  await app.tap("Show Solution");
  await expect(app.page.locator(".solution_embed_wrapper video")).toBeVisible();
  await follow(app, { c_type: "general" });
  await expect(app.page.getByRole("heading", { name: "Notifications" })).toBeVisible();
  await expect(app.page.getByRole("dialog")).toHaveCount(0);
});

road("who presses back while a notified lecture is still opening has thought better of it", async (app) => {
  await app.signIn();
  await app.tap("Physics", "Electric Charges and Fields");
  await expect(app.text("Gauss's Law: Summary")).toBeVisible();
  // Both in the page: a busy machine may bring a command from here only when the lecture has opened.
  await follow(app, LECTURE);
  // Waits in the page until the lecture has begun to open, and presses back at that moment.
  // Pressed before isBusy is true, back would act on the list instead of on the opening lecture.
  await app.page.evaluate(`(async () => {
    while (!device.isBusy) await new Promise((then) => setTimeout(then));
    handleBackClick();
  })()`);
  await expect(app.text("Current Electricity")).toBeVisible();
  // A count of zero is met at once, so without this second a lecture that opened late after all
  // would go unnoticed.
  await app.page.waitForTimeout(1000);
  await expect(app.page.locator("video")).toHaveCount(0);
  await expect(app.page.getByRole("heading", { name: "Notifications" })).toHaveCount(0);
  expect(await app.device((device) => device.isBusy)).toBe(false);
});

road("the wait for a new start shows until its first screen is there", async (app) => {
  await app.signIn();
  await expect(app.text("Select Subject")).toBeVisible();
  // The old page notes its busy flag in the moment it goes away. Session storage outlives the
  // change of page within the tab, so the new page can still read the note, as the text "true".
  await app.page.evaluate(() =>
    addEventListener("pagehide", () =>
      sessionStorage.setItem("waits", String((window as { device?: { isBusy: boolean } }).device?.isBusy)),
    ),
  );
  await app.tap("Physics", "More", "Reset App", /^Ok$/);
  await expect(app.button("SKIP")).toBeVisible();
  expect(await app.page.evaluate(() => sessionStorage.getItem("waits"))).toBe("true");
  await expect.poll(() => app.device((device) => device.isBusy)).toBe(false);
});
