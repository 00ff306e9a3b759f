/*
 * Checks that a test's dates are heeded whichever way leads to it. Each of the four ways is walked
 * once with an open and once with a closed test, which makes eight roads. The stored records are
 * changed after signing in, and the way begins only after a restart.
 */
import { type App, expect, road } from "../kit";

/** The third content of its topic, which a task and an activity name too. Here it stands for an exercise. */
const CONTENT = "531211";
const QUIZ = "81121";

const settings = { FIRST_SCREEN: "HomePage", HOME_PAGE_ENABLED: true, TASK_ENABLED: true };

const enterChapter = (app: App) => app.tap("Subjects", /^Physics/, /^Electric Charges and Fields/);

const WAYS: Record<string, (app: App) => Promise<void>> = {
  "from the search": async (app) => {
    await app.tap("Subjects", "Search");
    await app.page.getByRole("searchbox").fill("Needle");
    await app.page.keyboard.press("Enter");
    await app.tap("Needle");
  },
  "by Next": async (app) => {
    // Opens the content before the changed one, so that Next has to lead into the test.
    await enterChapter(app);
    await app.tap(/: Solved Examples/);
    await app.tap("Next");
  },
  "from a task": async (app) => {
    await enterChapter(app);
    await app.tap(/^Tasks/, /^Read the notes/);
  },
  "from an activity": (app) => app.tap("My Activities", /^Read the notes/),
};

for (const [way, go] of Object.entries(WAYS)) {
  for (const isOpen of [true, false]) {
    road(
      `${isOpen ? "an open" : "a closed"} test is asked for ${way}`,
      async (app) => {
        await app.signIn();
        // Runs in the page and sees none of the constants here, so they are handed over as the
        // second argument.
        await app.device(
          ({ store }, { content, quiz, dates }) => {
            const change = (type: string, nid: string, fields: object) => {
              const record = JSON.parse(store.getObjectProperty(type, nid));
              // Fields that aren't named keep their values. Empty dates therefore leave the quiz
              // as it was stored.
              store.saveObject(type, nid, "content", JSON.stringify({ ...record, ...fields }));
            };
            change("content", content, { type: "quiz", url: quiz, title: "Needle" });
            change("quiz", quiz, dates);
          },
          { content: CONTENT, quiz: QUIZ, dates: isOpen ? {} : { quiz_always: "0", quiz_close: "1000" } },
        );
        await app.restart();
        await go(app);
        const title = app.page.locator("#title-overlay-inner");
        if (isOpen) return expect(title).toHaveText("Needle");
        await expect(app.text("This quiz cannot be attempted")).toBeVisible();
        // Comes after the message on purpose: a missing title counts as hidden, so earlier this
        // would pass before anything had opened.
        await expect(title.filter({ hasText: "Needle" })).toBeHidden();
      },
      { build: "dist-generic", settings },
    );
  }
}
