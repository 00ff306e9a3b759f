/*
 * Plays lectures and reads the video element's own time to tell whether they really run. One road
 * streams a lecture, leaves it and resumes it after a restart, on a phone and on a tablet. The
 * other puts one lecture on the device and goes offline, where that one must play and another must
 * ask for the network.
 */
import { type App, expect, road } from "./kit";

const CHAPTER = "Electric Charges and Fields";
const LECTURE = /^Coulomb's Law 01:00/;

const position = (app: App) => app.page.getByLabel("Position");
const secondsPlayed = (app: App) =>
  app.page.locator("video").evaluate((video: HTMLVideoElement) => video.currentTime);

for (const size of ["phone", "tablet"] as const) {
  road(
    `from an empty ${size} to a streamed lecture, back out, and on with it after a restart`,
    async (app) => {
      await app.restart();
      await app.tap("SKIP", "Sign in via Email");
      await app.fill({ Email: "student@example.com", Password: "student" });
      await app.tap(/^SIGN IN$/, "Physics", CHAPTER, LECTURE);
      // Paused at its very start, it would go on by itself.
      await expect.poll(() => secondsPlayed(app)).toBeGreaterThan(0.1);
      // Its controls fade while it plays.
      await app.page.locator("video").evaluate((video: HTMLVideoElement) => video.pause());
      // Playing from 35 to beyond 36.5 gives a second and a half watched, enough to enter the
      // history.
      await position(app).fill("35");
      await app.tap(app.page.getByRole("button", { name: "Play", exact: true }));
      // Only what has been watched for a second enters the history.
      await expect.poll(() => secondsPlayed(app)).toBeGreaterThan(36.5);

      // Back climbs one level at a time: the chapter's lectures, the subject's chapters, the
      // subjects.
      for (const behind of [LECTURE, CHAPTER, "Chemistry"]) {
        await app.back();
        await expect(app.button(behind)).toBeVisible();
      }

      await app.restart();
      await app.tap("Physics", CHAPTER, "Play Coulomb's Law");
      // A lecture resumed near 35 is past 25 at once, while one begun anew would start from zero.
      await expect.poll(() => secondsPlayed(app)).toBeGreaterThan(25);
    },
    { size },
  );
}

road("without network a downloaded lecture plays, and another waits for the network", async (app) => {
  await app.signIn();
  await app.tap("Physics", CHAPTER);
  // The list's button carries the lecture's id, under which the file is then stored as if
  // downloaded.
  const nid = await app.button(LECTURE).getAttribute("nid");
  await app.device((device, nid) => device.files.put(nid, "1"), String(nid));
  await app.setOnline(false);

  await app.restart();
  await app.tap("Physics", CHAPTER, LECTURE);
  await expect.poll(() => secondsPlayed(app)).toBeGreaterThan(0);
  await app.back();

  await app.tap("Coulomb's Law: Solved Examples");
  await expect(app.text(/internet/i)).toBeVisible();
  await app.setOnline(true);
  // The lecture is left and tapped again once the network is back.
  await app.back();
  await app.tap("Coulomb's Law: Solved Examples");
  await expect.poll(() => secondsPlayed(app)).toBeGreaterThan(0);
});
