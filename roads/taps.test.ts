/*
 * Taps buttons twice in quick succession and checks that the second tap does not act on whatever
 * has appeared under the finger. The first road does this on the menus and lists, the second
 * through an exam, from its start to the question about handing it in. After each double tap the
 * screen must be just one step further.
 */
import { expect, road } from "./kit";

road("a second tap from habit opens, closes and starts nothing", async (app) => {
  await app.signIn();
  await app.tapTwice("Menu");
  await expect(app.button("My Dashboard")).toBeVisible();
  await app.back();
  await app.tapTwice("Physics");
  await expect(app.button("Ray Optics")).toBeVisible();
  await app.tapTwice("Electric Charges and Fields");
  await expect(app.button(/^Coulomb's Law 01:00/)).toBeVisible();
  await app.tapTwice("More");
  await expect(app.button("About Us")).toBeVisible();
});

// The layout changes with the width, and with it what lies under the second tap. The height is
// twice the width, so 360 gives 720.
for (const width of [360, 412, 800]) {
  road(
    `in an exam ${width} pixels wide, a second tap from habit skips, changes and submits nothing`,
    async (app) => {
      await app.page.setViewportSize({ width, height: width * 2 });
      const number = app.page.locator(".question_number");
      await app.signIn();
      await app.tap("Physics", "Electric Charges and Fields");
      await app.tap(app.page.getByRole("tab", { name: "Test" }));
      await app.tap(
        app.page
          .getByRole("listitem")
          .filter({ hasText: "Mock Exam in Two Languages" })
          .getByRole("button", { name: "Start Test" }),
      );
      await app.page.getByLabel("Choose the default language").selectOption("843");
      await app.tapTwice("Continue");
      await expect(number).toContainText("1");
      await app.tap(app.page.getByText("coulomb", { exact: true }));
      await app.tapTwice("Next");
      // A second tap that counted would have skipped to question 3.
      await expect(number).toContainText("2");

      await app.tapTwice("All questions");
      await expect(app.button(/^Q\.5/)).toBeVisible();
      await app.back();
      await app.tap("All questions");
      // The list is still on its way up.
      await app.button(/^Q\.5/).tap({ force: true });
      await expect(number).toContainText("5");

      await app.tap("All questions");
      await app.tapTwice("Submit");
      await expect(app.text("Answered (1)")).toBeVisible();
      await app.tapTwice("Submit");
      await expect(app.text("Do you want to submit")).toBeVisible();
      await app.tapTwice("Cancel");
      await app.tapTwice("Answered (1)");
      // The way back through the summary must find the answer still chosen.
      await expect(app.page.getByLabel("coulomb", { exact: true })).toBeChecked();
    },
  );
}
