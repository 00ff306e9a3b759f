import { expect, road } from "./kit";

road("a student goes on where the portal's session has run out meanwhile", async (app) => {
  await app.signIn();
  await expect(app.text("Hi Asha Verma")).toBeVisible();
  await app.device((device) => device.portal.endSession());
  await app.tap("Physics", "Electric Charges and Fields", /Gauss's Law/);
  await expect(app.page.locator("video")).toBeVisible();
});
