/*
 * Takes tests from the Test tab and from the planner, and follows their results into analyses,
 * solutions and back. The shared steps fit together: a card's button opens a test, a large exam
 * first passes its declaration and choice of language, and then one question is answered and the
 * test handed in. The roads differ in where they start, and they check that back returns through
 * the same screens to that place.
 */
import { type App, expect, road } from "./kit";

/**
 * Several cards may offer a button of the same name, so it is looked for within the card with
 * exactly this title.
 */
const tapOnCard = (app: App, title: string, name: string) =>
  app.tap(app.page.getByRole("article", { name: title, exact: true }).getByRole("button", { name }));

/**
 * Needs a question with the option "coulomb" on screen. The first Submit leads from the list to
 * the summary, the second asks for confirmation, and two Oks lead on to the result.
 */
async function takeTest(app: App) {
  await app.tap(app.page.getByText("coulomb", { exact: true }));
  await app.tap("Next", "All questions", "Submit");
  await app.tap("Submit", /^Ok$/, /^Ok$/);
  await expect(app.text("Your score")).toBeVisible();
}

/** Goes on from the question whether to start. */
async function beginLargeExam(app: App, screenshot: string) {
  await app.tap(app.page.getByRole("dialog").getByRole("button", { name: "Start Test" }));
  await expect(app.text("I Disagree")).toBeVisible();
  await app.screenshot(screenshot);
  await app.tap("Submit");
  await app.page.getByLabel("Choose the default language").selectOption("843");
  await app.tap("Continue");
}

road("a large exam that ran out while the app was gone is handed in with its answer", async (app) => {
  // Begins with a restart, so the second call both ends the running exam and comes back to it.
  const start = async () => {
    await app.restart();
    await app.tap(/^Test$/, "Weekly Tests");
    await tapOnCard(app, "Final Rehearsal", "Start Test");
  };
  await app.signIn();
  await start();
  await beginLargeExam(app, "large-exam");
  await app.tap(app.page.getByText("coulomb", { exact: true }), "Next");
  // 900,000 milliseconds put the clock a quarter of an hour ahead while the exam is open; it has
  // run out when the app returns to it.
  await app.device((device) => device.setClock(900_000));
  await start();
  await expect(app.text("Time Up!")).toBeVisible();
  await app.tap(/^Ok$/);
  // The one answer given before the jump earns 4 of 28 marks, which shows that it was handed in
  // too.
  await expect(app.text("4/28")).toBeVisible();
});

road("the result of an earlier test has the typesetter ready for its questions", async (app) => {
  await app.signIn();
  await app.tap(/^Test$/, "Weekly Tests", "Attempted", "View Report");
  await expect(app.text("All questions")).toBeVisible();
  // Before MathJax has loaded, typeof gives "undefined". It is polled because the script may
  // arrive after the page.
  await expect.poll(() => app.page.evaluate("typeof MathJax")).toBe("object");
});

road("from the planner through a test's result into a solution video, and back all the way", async (app) => {
  await app.signIn();
  await app.tap("Planner", app.text("Mock Exam"), "Start Test");
  await app.page.getByLabel("Choose the default language").selectOption("843");
  await app.tap("Continue");
  await takeTest(app);
  await app.tap("All questions", "Show Solution");
  await expect(app.page.locator(".solution_embed_wrapper video")).toBeVisible();
  await app.back();
  // The video must be gone from the page altogether, not just hidden behind the question.
  await expect(app.page.locator("video")).toHaveCount(0);
  await expect(app.button("Show Solution")).toBeVisible();
  // Back passes over the finished exam: from the result to the planner, and from there to the
  // subjects.
  for (const behind of ["Your score", "Today", "Select Subject"]) {
    await app.back();
    await expect(app.text(behind)).toBeVisible();
  }
});

for (const size of ["phone", "tablet"] as const) {
  road(
    `on a ${size}, from the Test tab and from the planner through a test to its analyses and back`,
    async (app) => {
      await app.signIn();
      await app.tap(/^Test$/);
      await expect(app.text("Weekly Tests")).toBeVisible();
      await app.screenshot(`tests-${size}-1`);
      await app.tap("All India Tests");
      await expect(app.text("Valid Till")).toBeVisible();
      await app.screenshot(`tests-${size}-2`);
      await tapOnCard(app, "Mock Exam", "Start Test");
      await takeTest(app);
      await expect(app.text("Pace analysis")).toBeVisible();
      await app.screenshot(`tests-${size}-3`);

      await app.tap("Physics");
      await app.text("Strengths & weaknesses").scrollIntoViewIfNeeded();
      await app.screenshot(`tests-${size}-4`);
      // Matches a chapter by the percentage in its label, such as " | 40%", whatever the chapter's
      // name is.
      await app.tap(/ \| \d+%/);
      // The subject's analysis has a button of that name too, and stays until the chapter's has loaded.
      await expect(app.page.getByRole("heading", { level: 1 })).toContainText("Chapter Analysis");
      await app.tap("All questions");
      await expect(app.text("coulomb")).toBeVisible();
      // The titles stand in the reverse order of the way in, one for each press of back.
      for (const title of [
        "Chapter Analysis",
        "Subject Analysis",
        "Test Summary",
        "All India Tests",
        "Start a Test",
      ]) {
        await app.back();
        await expect(app.page.getByRole("heading", { level: 1 })).toContainText(title);
      }

      await app.tap("Planner");
      await expect(app.text("Final Rehearsal")).toBeVisible();
      await app.screenshot(`tests-${size}-5`);
      await app.tap("Month");
      await app.screenshot(`tests-${size}-6`);
      // Anchored at both ends, the pattern cannot take the button "Today" for "Day".
      await app.tap(/^Day$/, app.text("Final Rehearsal"));
      await expect(app.text("Valid Till")).toBeVisible();
      await app.screenshot(`tests-${size}-7`);
      await app.tap("Start Test");
      await beginLargeExam(app, `tests-${size}-8`);
      await takeTest(app);
      // One press leads from the result to the planner, past the exam and its card.
      await app.back();
      await expect(app.button("Today")).toBeVisible();
      await app.back();
      await expect(app.text("Start a Test")).toBeVisible();
    },
    { size },
  );
}
