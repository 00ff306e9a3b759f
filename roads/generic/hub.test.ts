/*
 * Opens what the hub and a chapter's tabs offer and makes sure that the way back holds. Both roads
 * sign in to the generic build with the hub as first screen and with tasks and assignments turned
 * on. As some screens need more than one press to leave, going back is repeated until the starting
 * point shows again.
 */
import { expect, road } from "../kit";

const build = "dist-generic";
const settings = {
  FIRST_SCREEN: "HomePage",
  HOME_PAGE_ENABLED: true,
  TASK_ENABLED: true,
  ATTENDANCE_ENABLE: true,
  SHOW_ASSIGNMENT_TAB: true,
};

road(
  "every tile and menu entry of the hub opens, and back leads to the hub",
  async (app) => {
    await app.signIn();
    const hub = app.page.locator(".hub_tiles");
    await expect(hub).toBeVisible();
    await app.screenshot("hub");
    const visit = async (name: string) => {
      await app.tap(name);
      // The hub must go first, or its own content would satisfy the next check.
      await expect(hub).toBeHidden();
      await expect(app.page.locator("#content_wrapper > *").first()).toBeVisible();
      // Only letters, digits and underscores stay in the file's name: "FAQ's" becomes "hub-FAQs".
      await app.screenshot(`hub-${name.replace(/\W/g, "")}`);
      // Some screens lead back by way of the subjects.
      await expect(async () => {
        // Looks without waiting and presses only while the hub is away, as one press too many
        // would leave it. A failed wait of two seconds starts the next round.
        if (await hub.isHidden()) await app.back();
        await expect(hub).toBeVisible({ timeout: 2000 });
      }).toPass();
    };
    // The names are read once as plain text, before the first visit takes the tiles away.
    for (const name of await hub.getByRole("button").allInnerTexts()) await visit(name.trim());
    for (const name of ["My Profile", "Webinar", "FAQ's", "Help"]) {
      await app.tap("Menu");
      await visit(name);
    }
  },
  { build, settings },
);

road(
  "a chapter's assignment opens, and so does a task of each kind, which leads back to the tasks",
  async (app) => {
    await app.signIn();
    await app.tap("Subjects");
    await app.text("Physics").click();
    await app.text("Electric Charges and Fields").first().click();
    await app.page.locator("#assignment_tab").click();
    await expect(app.text("Submitted On :")).toBeVisible();
    await app.screenshot("tasks-assignments");
    await app.text("Report on an experiment").click();
    // The framed page shows the address it was asked for, which proves that the right assignment
    // was opened.
    await expect(
      app.page.frameLocator("iframe").getByText("/assignment/user/attempt?nid=9602"),
    ).toBeVisible();
    await app.back();

    await app.page.locator("#task_tab").click();
    const list = app.text("Pending Tasks");
    await expect(list).toBeVisible();
    await app.screenshot("tasks");
    // Each task starts from the list again, so the way back below has to succeed before the next
    // title can be tapped.
    for (const title of ["Watch the first lecture", "Read the notes", "Do the exercise"]) {
      await app.tap(title);
      await expect(list).toBeHidden();
      await expect(async () => {
        if (await list.isHidden()) await app.back();
        await expect(list).toBeVisible({ timeout: 3000 });
      }).toPass({ timeout: 20_000 });
    }
    // Having been opened, the exercise no longer counts as pending. It turns up again only under
    // the filter for completed tasks.
    await expect(app.text("Do the exercise")).toBeHidden();
    await app.tap("Pending Tasks");
    await app.screenshot("tasks-filter");
    await app.tap("Completed tasks");
    await expect(app.text("Do the exercise")).toBeVisible();
  },
  { build, settings },
);
