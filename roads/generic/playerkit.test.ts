import { expect, road } from "../kit";

road(
  "a page of the portal plays a lecture with bar, index and transcript, and its index is edited",
  async (app) => {
    const { page } = app;
    const line = page.locator("#transcript");
    // An ordinary browser, without the app's native part.
    await page.addInitScript("delete window.Platform; delete window.Client");
    page.on("dialog", (box) => box.accept());
    await page.goto("/website/lecture");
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
    const save = async (title: string) => {
      await form.getByLabel("Title").fill(title);
      await form.getByRole("button", { name: "Save" }).tap();
      await expect(page.locator(".index_item", { hasText: title })).toBeAttached();
    };
    await app.tap("Add an index item");
    await expect(form.getByLabel("Start")).toHaveValue(/^[3-5]\d$/);
    await app.screenshot("playerkit-form");
    await save("Summary");
    await app.tap("Edit Summary");
    await save("In short");
    await app.tap("Remove In short");
    await expect(page.locator(".index_item")).toHaveCount(3);

    await app.tap("Add to playlist", "Log in", "Add to playlist", "Before the exam");
    await expect(app.text("The lecture has been added to the playlist Before the exam")).toBeVisible();
    await app.screenshot("playerkit-playlist");
    await app.tap(/^Ok$/);

    await page.evaluate(`
      PlayerManager.breakdata = { 1: { type: "html", content: "<p>Take a breath.</p>", enableClose: "on" } };
      showPlayer("lecture", "/video/51/v1_240.mp4", { autoplay: true, breaks: { 1000: { 1: -1 } } })`);
    await expect(app.text("Take a breath.")).toBeVisible();
    await app.screenshot("playerkit-break");
  },
  { build: "dist-generic" },
);
