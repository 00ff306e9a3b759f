/*
 * Leads a learner from the login form through a quiz to its report and back, once on each size.
 * The device starts without a student, so the road fills in the form instead of calling signIn.
 */
import { expect, road } from "../kit";

for (const size of ["phone", "tablet"] as const) {
  road(
    `a learner goes from an empty ${size} to a chapter and through a quiz`,
    async (app) => {
      await app.restart();
      await app.fill({ Email: "student@example.com", Password: "student" });
      await app.tap("Sign In", /^Physics/);
      await expect(app.text("0% completed")).toBeVisible();
      await app.screenshot("generic-subject");
      await app.tap(/^Electric Charges and Fields/);
      await expect(app.text("Get Started")).toBeVisible();
      await app.screenshot("generic-chapter");

      await app.tap("Quizzes");
      // Keeps "Start Test" to this one quiz, and serves again after the report to recognise the
      // list.
      const row = app.page.getByRole("listitem").filter({ hasText: "Every Kind of Question" });
      await expect(row).toBeVisible();
      await app.screenshot("generic-quizzes");
      await app.tap(row.getByRole("button", { name: "Start Test" }));
      await app.tap("Continue");
      // Without exact, a longer text such as "120 min" would fit too.
      await app.tap(app.page.getByText("20 m", { exact: true }));
      await app.tap("Next", "All questions", "Submit", /^Ok$/);
      await expect(app.page.locator(".question_report").first()).toContainText("A stone falls from rest");

      // One press leads from the report straight to the list, past the quiz's own screens.
      await app.back();
      await expect(row).toBeVisible();
      await app.back();
      await expect(app.text("Course Info")).toBeVisible();
      await app.back();
      await expect(app.text("Botany")).toBeVisible();
    },
    { build: "dist-generic", size },
  );
}
