/*
 * Hands in an unanswered paper on a tablet, follows its report to the unattempted questions and
 * opens the solution video of one. Back then closes these layers in turn, and the report's own
 * back button leads to the chapter's list.
 */
import { expect, road } from "./kit";

road(
  "a test's report leads through the solutions, into a lecture that explains one, and back to the chapter",
  async (app) => {
    await app.signIn();
    await app.tap("Physics", "Electric Charges and Fields");
    await app.tap(app.page.getByRole("tab", { name: "Test" }));
    await app.tap(
      app.page.getByRole("listitem").filter({ hasText: "Revision Paper" }).getByText("Start Test"),
    );
    await app.tap("Continue", "All questions", "Submit");
    await expect(app.text("Remaining Time")).toBeVisible();
    await app.screenshot("summary");
    await app.tap("Submit", "Ok");
    await expect(app.text("Your score summary")).toBeVisible();
    await app.tap("Ok");
    await app.screenshot("test report");

    await app.tap("Unattempted");
    await expect(app.text("Unattempted Questions")).toBeVisible();
    // Looks for the one question whose solution is a video, wherever it stands; isVisible answers
    // at once, so each round tests the question now on screen.
    while (!(await app.text("Which of these are vectors?").isVisible())) await app.tap("Next");
    await app.tap("Show Solution");
    await expect(app.page.locator(".solution_embed_wrapper video")).toBeVisible();
    await app.back();
    await expect(app.button("Show Solution")).toBeVisible();
    await app.screenshot("review");

    await app.back();
    await app.tap(app.page.locator(".quiz_back_button"));
    await expect(app.text("Every Kind of Question")).toBeVisible();
  },
  { size: "tablet" },
);
