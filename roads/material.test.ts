/*
 * Reads a 24-page ebook inside its viewer frame, then downloads it and opens it again with the
 * network off. The page's clock is installed before sign-in so that waits can be jumped over
 * later. The shows helper looks inside the frame for the heading of one exact page, and each way
 * of turning pages is followed by it. The download comes last because the final steps depend on
 * it.
 */
import { type App, expect, road } from "./kit";

const CHAPTER = "Electric Charges and Fields";

/**
 * Sends raw touch events through a DevTools session: one finger goes down at x 280, moves 160
 * pixels left to x 120 and is lifted. The touch end carries an empty list because no finger
 * remains on the screen.
 */
async function swipeLeft(app: App) {
  const touch = await app.page.context().newCDPSession(app.page);
  await touch.send("Input.dispatchTouchEvent", { type: "touchStart", touchPoints: [{ x: 280, y: 300 }] });
  await touch.send("Input.dispatchTouchEvent", { type: "touchMove", touchPoints: [{ x: 120, y: 300 }] });
  await touch.send("Input.dispatchTouchEvent", { type: "touchEnd", touchPoints: [] });
}

road(
  "a book is read online by button, swipe and page box, and downloaded for reading without network",
  async (app) => {
    await app.page.clock.install();
    await app.signIn();
    await app.tap("Physics", CHAPTER, "Ebooks", "24 Pages");
    const viewer = app.page.frameLocator("#ebookview-frame");
    const shows = (page: number) =>
      expect(viewer.getByRole("heading", { name: `Page ${page}`, exact: true })).toBeVisible();
    await shows(1);
    await app.page.clock.fastForward(5000);
    await viewer.getByLabel("Next page").tap();
    await shows(2);
    await swipeLeft(app);
    await shows(3);
    const box = viewer.getByLabel("Page", { exact: true });
    // 24 is the last page and 25 lies past it. Both entries must end on page 24, with the box
    // itself put back to 24.
    for (const typed of ["24", "25"]) {
      await box.fill(typed);
      await box.press("Enter");
      await shows(24);
      await expect(box).toHaveValue("24");
    }
    await expect(viewer.getByAltText("A drawing")).toBeInViewport({ ratio: 0.99 });
    await app.screenshot("book");
    await viewer.getByLabel("Back", { exact: true }).tap();

    await app.tap(/^Download$/);
    await expect(app.button(/^Downloading/)).toBeVisible();
    // Two minutes pass at once for the page's timers, so the download need not be waited for in
    // real time.
    await app.page.clock.fastForward(120_000);
    await expect(app.button("Downloaded")).toBeVisible();
    await app.setOnline(false);
    await app.tap("24 Pages");
    await shows(1);
  },
);

road("a lecture's download shows its ring to the end, and then plays without network", async (app) => {
  await app.page.clock.install();
  await app.signIn();
  await app.tap("Physics", CHAPTER, /^Download$/);
  await expect(app.page.getByRole("button", { name: /^Downloading/ })).toHaveCount(2);
  await app.page.clock.fastForward(120_000);
  await expect(app.button("Downloaded")).toBeVisible();
  await app.setOnline(false);
  await app.tap("Play Coulomb's Law");
  await expect
    .poll(() => app.page.locator("video").evaluate((video: HTMLVideoElement) => video.currentTime))
    .toBeGreaterThan(0);
});
