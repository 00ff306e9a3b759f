/*
 * Walks through both kinds of forum, the institute's site in a frame and the app's own. The first
 * two roads keep the usual settings and read what the framed site says it was told; the last sets
 * the forum's mode and goes through a question from the form to a reply, once for each size.
 * Notifications are played by calling the page's own handler, as a tap on a real one can't be made
 * here.
 */
import { type App, expect, road } from "./kit";

const CHAPTER = "Electric Charges and Fields";

/**
 * Builds a script as text: the stringified object is at the same time a valid literal for the
 * handler's argument.
 */
const notify = (app: App, action_data: string) =>
  app.page.evaluate(
    `handleAndroidNotificationClick(${JSON.stringify({ c_type: "action", action_type: "forum", action_data })})`,
  );

road("to the institute's forum from a chapter, the subjects and a notification, and back", async (app) => {
  // A locator looks its element up anew at each use, so this one serves both visits to the frame.
  const told = app.page.frameLocator("#myiFrame").locator("#told");
  await app.signIn();
  await app.tap("Physics", CHAPTER);
  await expect(app.text("Gauss's Law")).toBeVisible();
  await app.tap("Ask an expert");
  await expect(told).toContainText("subject: 2726 chapter: 3121 class: XII stream: NEET");
  await app.screenshot("forum-frame");
  // One press for each screen on the way in, passed in reverse: the chapter's contents, the
  // chapters, the subjects.
  for (const behind of [/^Coulomb's Law/, CHAPTER, "Chemistry"]) {
    await app.back();
    await expect(app.button(behind)).toBeVisible();
  }

  await app.tap("Ask an expert");
  // Asked from the subjects there is no chapter to tell, so the next word follows its label
  // directly.
  await expect(told).toContainText("chapter: class: XII");
  await app.tap(/^Back$/);
  await expect(app.button("Chemistry")).toBeVisible();

  await notify(app, "?ftid=9001");
  await app.tap("Back to the app");
  await expect(app.button("Chemistry")).toBeVisible();
});

road(
  "a link of the institute's forum can't put another site in the app's place",
  async (app) => {
    await app.signIn();
    await app.tap("Ask an expert");
    const told = app.page.frameLocator("#myiFrame").locator("#told");
    await told.evaluate((element) => {
      // The target makes the link aim at the whole window instead of the frame it lies in. The
      // browser refuses that and logs the error which this road expects.
      const link = Object.assign(document.createElement("a"), { href: "/elsewhere", target: "_top" });
      element.append(link);
      link.click();
    });
    // A refused navigation gives nothing to wait for, so half a second is left in which a
    // successful one would show.
    await app.page.waitForTimeout(500);
    await app.back();
    await expect(app.button("Chemistry")).toBeVisible();
  },
  { expectedErrors: /Unsafe attempt to initiate navigation/ },
);

for (const size of ["phone", "tablet"] as const) {
  road(
    `in the app's own forum a student with a ${size} asks with a photo, gets an answer and replies`,
    async (app) => {
      await app.signIn();
      await expect(app.button("Chemistry")).toBeVisible();
      // The first road left the same thread by a button of the site. With the mode set here the
      // thread opens in the app, and the back key leads out.
      await notify(app, "?ftid=9001");
      await app.tap("2 Replies");
      await app.screenshot("forum-thread");
      await app.back();
      await expect(app.button("Chemistry")).toBeVisible();

      await notify(app, "/forum");
      await expect(app.text("Free marks for all!")).toBeVisible();
      await app.screenshot("forum-list");
      await app.tap("Filter");
      await app.screenshot("forum-filter");
      await app.tap("Cancel", "Ask a question", "Information and rules");
      await expect(app.text("You can ask only 5 questions per day")).toBeVisible();
      await app.screenshot("forum-rules");
      await app.back();
      const choices = { Subject: "Physics", Chapter: CHAPTER, "Source of Question": "NCERT" };
      // Entries come in the order in which they are written, so the subject is chosen before its
      // chapter.
      for (const [name, label] of Object.entries(choices))
        await app.page.getByLabel(name).selectOption({ label });
      await app.fill({ "Type your query here": "Where is the image?" });
      await app.tap("Attach a picture");
      await app.screenshot("forum-attach");
      await app.tap("TAKE PICTURE", "Use this picture");
      await expect(app.page.getByAltText("Your picture")).toBeVisible();
      await app.screenshot("forum-ask");
      await app.tap(/^POST$/);
      await expect(app.text("CONGRATULATIONS!")).toBeVisible();
      await app.screenshot("forum-posted");
      await app.tap(/^OK$/, "MY QUESTIONS", "1 comments");
      await expect(app.page.getByAltText("Attached picture")).toBeVisible();

      await app.tap("See Expert's Answer");
      // The button just tapped has similar words, so only a heading counts as the answer.
      await expect(app.text("EXPERT'S ANSWER").and(app.page.getByRole("heading"))).toBeVisible();
      await app.tap("Click here");
      await expect(app.text("answers.example.com/field-lines")).toBeVisible();
      await app.back();
      await app.tap(/^REPLY$/);
      await app.fill({ "Type your reply here": "Now I see it" });
      await app.screenshot("forum-reply");
      await app.tap(/^POST$/);
      await expect(app.page.getByRole("article").filter({ hasText: "Now I see it" })).toBeVisible();
      // Read once at the very end, when the list, the threads and the answer have all been shown:
      // it stays undefined unless something among them ran as a script and set it.
      expect(await app.page.evaluate("window.hacked")).toBeUndefined();
    },
    { size, settings: { FORUM_MODE: "" } },
  );
}
