/*
 * Follows a new student through the welcome and the guided tours, and a known one through
 * bookmarks, search and notifications. The tours run screen by screen, and each has to be finished
 * before the road taps on. After a restart the same screens are opened again to see that they can
 * be used without a tour.
 */
import { type App, expect, road } from "./kit";

/** Each step's tooltip lies whole in the window. */
async function follow(app: App, titles: string[]) {
  // The titles have to come in the tour's own order, since each tap leads to the next one.
  for (const title of titles) {
    await expect(app.page.getByRole("dialog").getByRole("heading", { name: title })).toBeVisible();
    await app.screenshot(`tour ${title}`);
    await expect(app.page.locator(".tool_tip")).toBeInViewport({ ratio: 1 });
    // Only the last step has "Done", so a tour of one title, like that of the menu, ends at once.
    await app.tap(title === titles.at(-1) ? /^Done$/ : /^Next$/);
  }
}

for (const size of ["phone", "tablet"] as const) {
  road(
    `a new student is welcomed and led through the first screens on a ${size}, once`,
    async (app) => {
      await app.signIn("newcomer@example.com");
      await expect(app.text("CONGRATULATIONS!")).toBeVisible();
      await app.screenshot("welcome");
      await app.tap("Close");
      await follow(app, [
        "Side menu",
        "Notification",
        "Course selection",
        "Select Subject",
        "Select a test",
        "Planner",
        "Ask an expert",
      ]);
      await app.tap("Menu");
      await follow(app, ["Make revision easy"]);
      // Closes the side menu, which the tour has left open.
      await app.back();
      await app.tap("Physics");
      await follow(app, ["Chapter Selection", "Percentage of video watched"]);
      await app.tap("Electric Charges and Fields");
      await follow(app, ["Topic Selection", "Bookmark the topics"]);

      // What the device has stored outlives the restart, and with it the record that the tours
      // were seen.
      await app.restart();
      await expect(app.text("/ 50 Hours")).toBeVisible();
      await app.tap("Physics", "Electric Charges and Fields");
      await expect(app.text("Gauss's Law")).toBeVisible();
    },
    { size },
  );
}

road("bookmarks, search and notifications open their lectures and lead back", async (app) => {
  // The name serves twice: as what to tap, and as the sign that the back key has led to the same
  // list.
  const watchAndReturn = async (name: string | RegExp) => {
    await app.tap(name);
    await expect(app.page.locator("video")).toBeVisible();
    await app.back();
    await expect(app.button(name)).toBeVisible();
  };
  await app.signIn();
  await app.tap("Menu", "Bookmarked Contents");
  await watchAndReturn(/^Ohm's Law/);
  await app.back();

  await app.tap("Physics", "Search");
  await app.page.getByRole("searchbox").fill("gauss");
  await app.page.keyboard.press("Enter");
  await watchAndReturn("Solved Examples");
  // Leaves the search for the subject's chapters; the next press goes on to the hub.
  await app.back();
  await expect(app.text("Ray Optics")).toBeVisible();
  await app.back();

  await app.tap("Notifications");
  await watchAndReturn("New lecture");
  // Its group's content has to be brought first, with which the app starts again.
  await app.device((device) => device.store.removeObject("group", "218151"));
  await app.tap("Mathematics for engineers");
  await expect(app.button("Bookmark")).toBeVisible();
  await expect(app.text(/^Mathematics$/)).toBeVisible();
});
