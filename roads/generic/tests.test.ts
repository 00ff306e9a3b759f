/*
 * Takes a mock exam from the hub to a solution video, then checks that the back key retraces the
 * way.
 */
import { expect, road } from "../kit";

road(
  "from the hub through a test to its review and a solution, and with the back key all the way to the hub",
  async (app) => {
    await app.signIn();
    await app.tap("Test Series", "All India Tests");
    // Exact, because a longer name that contains "Mock Exam" would fit as well.
    await app.tap(app.page.getByRole("article", { name: "Mock Exam", exact: true }).getByText("Start Test"));
    // This Submit only opens the summary with the remaining time; the one after it hands the test
    // in.
    await app.tap("All questions", "Submit");
    await expect(app.text("Remaining Time")).toBeVisible();
    await app.tap("Submit", /^Ok$/);
    await expect(app.text("Test submitted successfully!")).toBeVisible();
    await app.tap(/^Ok$/, "Score card", "Unattempted");
    await expect(app.text("Unattempted Questions")).toBeVisible();
    await app.tap("Show Solution");
    await expect(app.page.locator(".solution_embed_wrapper video")).toBeVisible();

    // One text for each press, in the order of return: the first press closes the solution, the
    // sixth reaches the hub.
    for (const sight of [
      "Show Solution",
      "Tap on the buttons",
      "Score card",
      "Valid Till",
      "Start a Test",
      "My Badges",
    ]) {
      await app.back();
      await expect(app.text(sight)).toBeVisible();
    }
  },
  { build: "dist-generic", settings: { FIRST_SCREEN: "HomePage", HOME_PAGE_ENABLED: true } as object },
);
