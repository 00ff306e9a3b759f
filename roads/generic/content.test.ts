/*
 * Goes through contents of many kinds in the generic build, by the buttons for the next and the
 * previous one. The first road also leaves a package halfway and finds its step again without
 * network; the second answers a video's question and waits for what follows by itself.
 */
import { expect, road } from "../kit";

road(
  "a learner walks through a topic of mixed kinds, leaves a package half done and resumes it",
  async (app) => {
    const lesson = app.page.frameLocator("#flash_iframe").frameLocator("iframe");
    const at = async (title: string) => {
      // Waits for the new title first, or the picture could still show the content before.
      await expect(app.page.locator("#title-overlay-inner")).toHaveText(title);
      await app.screenshot(`generic ${title}`);
    };
    const go = async (way: "Previous" | "Next", title: string) => {
      await app.tap(way);
      await at(title);
    };
    const enter = () => app.tap(/^Zoology/, "Human Reproduction");

    await app.signIn();
    await app.device((device) => {
      for (const nid of ["5903", "5904"]) device.files.put(nid, `v1-${nid}`);
    });
    await enter();
    await app.tap(/^A Video/);
    await at("A Video");
    await go("Next", "A Page to Read");
    await go("Next", "A SCORM Package");
    // The numbers are the steps reached: two taps lead from the first to the third, where the
    // package is left.
    for (const _ of [2, 3]) await lesson.getByRole("button", { name: "Go on" }).tap();
    await go("Next", "An HTML Package");
    await expect(app.page.frameLocator("#flash_iframe").getByText("It cannot reach the app.")).toBeVisible();
    for (const title of ["A Linked Video", "A Worksheet", "A Flash File", "An Assignment"])
      await go("Next", title);
    // One step back and forth again shows that both directions agree on the order.
    await go("Previous", "A Flash File");
    await go("Next", "An Assignment");
    await go("Next", "An Assessment");

    // Offline before the restart, so the step found below must have been kept on the device.
    await app.setOnline(false);
    await app.restart();
    await enter();
    await app.tap(/^A SCORM Package/);
    await expect(lesson.getByText("Step 3 of 4")).toBeVisible();
    await app.screenshot("generic resumed");
    await app.back();
    await expect(app.text("Every Kind of Content")).toBeVisible();
  },
  { build: "dist-generic" },
);

road(
  "a video stops for its last question, and the next content follows",
  async (app) => {
    await app.signIn();
    await app.tap(/^Physics/, "Electric Charges and Fields", /^Gauss's Law: Solved Examples/);
    await expect(app.button(/^Question$/)).toBeVisible();
    // Jumps to second 59 rather than waiting for the video to play that far.
    await app.page.locator("video").evaluate((video: HTMLVideoElement) => (video.currentTime = 59));
    await app.fill({ "Answer:": "Its angular momentum" });
    await app.tap("Submit", "Continue");
    // Nobody taps on Next here: the summary has to open after the answer alone.
    await expect(app.page.frameLocator("#ebookview-frame").getByText("Gauss's Law: Summary")).toBeVisible();
  },
  { build: "dist-generic" },
);
