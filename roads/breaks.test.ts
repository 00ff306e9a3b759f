/*
 * Takes one lecture through its breaks in the order of their time. `goTo` jumps to a break and
 * leaves the video paused, the road answers what appears, and `playsOn` checks that the lecture
 * has resumed before the next jump.
 */
import { type App, expect, road } from "./kit";

const video = (app: App) => app.page.locator("video");
const position = (app: App) => video(app).evaluate((video: HTMLVideoElement) => video.currentTime);

/** The lecture stands still there: a break is offered for some seconds, and its button fades while a lecture plays. */
async function goTo(app: App, second: number) {
  // A position above zero shows that the lecture has loaded and begun, so the jump does not come
  // too early.
  await expect.poll(() => position(app)).toBeGreaterThan(0);
  await video(app).evaluate((video: HTMLVideoElement, second) => {
    video.pause();
    video.currentTime = second;
  }, second);
}

async function playsOn(app: App) {
  await expect(app.page.getByRole("dialog")).toHaveCount(0);
  // Read after the dialog has gone, so only progress since then counts: from 9.0 the lecture has
  // to pass 9.2.
  const from = await position(app);
  await expect.poll(() => position(app)).toBeGreaterThan(from + 0.2);
}

road("a lecture stops for a quiz, a test, a panel and a last question, and always goes on", async (app) => {
  await app.signIn();
  await app.tap("Physics", "Electric Charges and Fields", "Gauss's Law: Solved Examples");
  await goTo(app, 3);
  await expect(app.button(/^Question$/)).toBeVisible();
  await app.screenshot("break button");

  await goTo(app, 9);
  await app.tap(/^Quiz$/, "Continue");
  // Without `exact`, a longer text that contains the word would match too.
  await app.tap(app.page.getByText("True", { exact: true }));
  await app.screenshot("break quiz");
  await app.tap(app.page.getByRole("dialog").getByRole("button", { name: "Next" }));
  await app.tap(/^Ok$/);
  await expect(app.page.locator(".question_report")).toContainText("Energy can be neither");
  await app.screenshot("break report");
  await app.tap("Continue");
  await playsOn(app);

  await goTo(app, 33);
  await expect(app.text("So far")).toBeVisible();
  await app.screenshot("break panel");
  await app.tap("Go on");
  await playsOn(app);

  await goTo(app, 51);
  await app.tap(/^Quiz$/, "Continue");
  await app.tap(app.page.getByText("True", { exact: true }));
  await app.tap(/^End$/);
  await expect(app.button("Submit")).toBeVisible();
  await app.screenshot("break summary");
  await app.tap("Submit", /^Ok$/, /^Ok$/);
  await expect(app.page.locator("#continue_to_video")).toBeVisible();
  await app.screenshot("break result");
  await app.tap("Continue");
  await playsOn(app);

  await goTo(app, 59);
  // No break button is tapped here: the road starts the paused lecture itself and lets it run into
  // the written question.
  await app.tap(app.page.getByRole("button", { name: "Play", exact: true }));
  await app.fill({ "Answer:": "Its angular momentum" });
  await app.screenshot("break written");
  await app.tap("Submit", "Continue");
  await expect(app.text("Found the video interesting?")).toBeVisible();
  await app.back();
  await expect(app.text("Gauss's Law: Summary")).toBeVisible();
});
