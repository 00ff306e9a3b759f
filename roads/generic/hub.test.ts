import { expect, road } from "../kit";

const build = "dist-generic";
const settings = {
  FIRST_SCREEN: "HomePage",
  HOME_PAGE_ENABLED: true,
  TASK_ENABLED: true,
  ATTENDANCE_ENABLE: true,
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
      await expect(hub).toBeHidden();
      await expect(app.page.locator("#content_wrapper > *").first()).toBeVisible();
      await app.screenshot(`hub-${name.replace(/\W/g, "")}`);
      // Some screens lead back by way of the subjects.
      await expect(async () => {
        if (await hub.isHidden()) await app.back();
        await expect(hub).toBeVisible({ timeout: 2000 });
      }).toPass();
    };
    for (const name of await hub.getByRole("button").allInnerTexts()) await visit(name.trim());
    for (const name of ["My Profile", "Webinar", "FAQ's", "Help"]) {
      await app.tap("Menu");
      await visit(name);
    }
  },
  { build, settings },
);
