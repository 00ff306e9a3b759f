/*
 * Plays a lecture on the portal's web page in the generic build, where the page gets along without
 * the native objects. Both roads begin with openLecture, whose script and dialog handler have to
 * be in place before the page loads. The first goes through bar, index, forms and the breaks that
 * interrupt a video; the second through a stream on a tablet. Steps build on each other: the item
 * that one adds is renamed and removed by the next ones.
 */
import { type App, expect, road } from "../kit";

/** The kit runs in an ordinary browser, without the app's native part. */
async function openLecture({ page }: App) {
  await page.addInitScript("delete window.Platform; delete window.Client");
  // Playwright dismisses native dialogs when nobody listens, so a confirm() would otherwise answer
  // no.
  page.on("dialog", (box) => box.accept());
  await page.goto("/website/lecture");
}

road(
  "a page of the portal plays a lecture with bar, index and transcript, and its index is edited",
  async (app) => {
    const { page } = app;
    const line = page.locator("#transcript");
    await openLecture(app);
    // The anchors matter: a plain "Play" is matched as a part of the name and regardless of case,
    // and so would also fit "Add to playlist".
    await app.tap(/^Play$/, /^transcript$/);
    await expect(line).toHaveText("Today we count field lines.");
    await expect(line).toBeVisible();
    await app.tap(/^Index$/);
    await app.screenshot("playerkit-index");
    await app.tap(/^Closed surfaces$/);
    await expect(line).toHaveText("Only a charge inside counts, if r < R.");

    await page.locator(".player-slider").fill("147");
    await expect(page.locator(".next.flickercolor")).toBeVisible();
    await app.tap(/^next$/);
    await expect(app.text("Page 2 of 2")).toBeVisible();

    const form = page.frameLocator("#item_add");
    // The form stands in a frame but the index in the page around it, so waiting for the row shows
    // that the saved title has reached the outer page. The row only has to exist, visible or not.
    const save = async (title: string) => {
      await form.getByLabel("Title").fill(title);
      await form.getByRole("button", { name: "Save" }).tap();
      await expect(page.locator(".index_item", { hasText: title })).toBeAttached();
    };
    await app.tap("Add an index item");
    // The start is filled in beforehand and must lie from 30 to 59: "34" passes, "29" and "60"
    // don't.
    await expect(form.getByLabel("Start")).toHaveValue(/^[3-5]\d$/);
    await app.screenshot("playerkit-form");
    await save("Summary");
    await app.tap("Edit Summary");
    await save("In short");
    await app.tap("Remove In short");
    await expect(page.locator(".index_item")).toHaveCount(3);

    // The first tap leads to the login, after which the button has to be tapped again.
    await app.tap("Add to playlist", "Log in", "Add to playlist", "Before the exam");
    await expect(app.text("The lecture has been added to the playlist Before the exam")).toBeVisible();
    await app.screenshot("playerkit-playlist");
    await app.tap(/^Ok$/);

    // The key 1 in breakdata is what the inner key 1 of breaks refers to, so the data is set
    // before the player starts.
    await page.evaluate(`
      PlayerManager.breakdata = { 1: { type: "html", content: "<p>Take a breath.</p>", enableClose: "on" } };
      showPlayer("lecture", "/video/51/v1_240.mp4", { autoplay: true, breaks: { 1000: { 1: null } } })`);
    await expect(app.text("Take a breath.")).toBeVisible();
    await app.screenshot("playerkit-break");

    await page.evaluate(`
      PlayerManager.breakdata = { 1: { type: "question", content: '<iframe src="/website/question?nid=551">' } };
      showPlayer("lecture", "/video/51/v1_240.mp4", { autoplay: true, breaks: { 2000: { 1: -1 } } })`);
    // A locator looks for its element only when used, so this one may be made before the dialog
    // exists.
    const asked = page.frameLocator(".break_dialog iframe").getByRole("button", { name: "Continue" });
    await expect(app.button("Question")).toBeVisible();
    await app.screenshot("playerkit-question-button");
    await app.tap("Question");
    await expect(asked).toBeVisible();
    await app.screenshot("playerkit-question");
    await asked.tap();
    // The button is inside the frame, yet the player outside has to go on.
    await expect.poll(() => page.evaluate("PlayerManager.isPlaying()")).toBe(true);
  },
  { build: "dist-generic" },
);

road(
  "on a tablet a signed stream plays under a bar that hides itself, and the lecture is sorted and taken off a list",
  async (app) => {
    const { page } = app;
    await openLecture(app);
    await app.tap("Revision", "Log in", "Revision");
    await expect(app.text("Thank you for categorizing")).toBeVisible();

    await app.tap("Take off the playlist");
    await expect(app.text("delete the lecture Gauss's Law from this playlist?")).toBeVisible();
    await app.text("Delete Playlist lecture").hover();
    await page.mouse.down();
    await page.mouse.move(100, 100);
    await page.mouse.up();
    // The pointer lets go at y = 100 while holding the title, so a dialog that followed it has its
    // top edge above 100. Without a dialog the value is undefined and the check fails.
    expect((await page.getByRole("dialog").boundingBox())?.y).toBeLessThan(100);
    await app.screenshot("playerkit-delete");
    await app.tap(/^Yes$/);
    await page.waitForURL(/removed$/);

    const showStream = () =>
      page.evaluate(`
        showPlayer("lecture", "/stream/getplaylistm3u8?format=480", { playerbar: "custom", autohide: true })`);
    // "00:07" passes, while "00:00" and "01:00" don't.
    const plays = () => expect(page.locator(".player-duration")).toHaveText(/^00:(?!00)/);
    await showStream();
    await app.tap(/^Play$/);
    await plays();
    const bar = page.locator(".player-bar-buttons");
    await expect(bar).toBeHidden();
    // The bar has hidden itself by now; this tap brings it back, so that pause can be reached.
    await page.locator(".player").tap();
    await app.tap(/^pause$/);
    await expect(app.button(/^play$/)).toBeVisible();
    await app.tap("Page 1 of 2");
    await app.screenshot("playerkit-bar");

    // Only one request is refused, so the retry gets through. The route has to stand before the
    // stream is shown again.
    await page.route(/gettsm3u8/, (request) => request.fulfill({ status: 403 }), { times: 1 });
    await showStream();
    await app.tap("Tap to retry");
    await plays();
  },
  { build: "dist-generic", size: "tablet", expectedErrors: /status of 40[34]/ },
);
