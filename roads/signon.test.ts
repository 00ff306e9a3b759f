/*
 * Signs students in through the sign-on site, covering success, refusal and a site that falls
 * silent. Each road begins by switching the site on for the phone, and the restart that follows
 * brings its form up. The email typed decides how the site or the portal answers.
 */
import { type App, expect, road } from "./kit";

async function openSite(app: App) {
  await app.device((device) => device.phone.enableSignOn(true));
  await app.restart();
  await app.tap("SKIP");
}

async function signInOnSite(app: App, email: string) {
  await app.fill({ "E-mail": email, Password: "student" });
  await app.tap(/^Sign in$/);
}

road("who signs in on the sign-on site comes to the subjects, also at the next start", async (app) => {
  await openSite(app);
  await app.tap("New here?");
  await expect(app.text("First name")).toBeVisible();
  await app.back();
  await expect(app.button("New here?")).toBeVisible();
  await signInOnSite(app, "student@example.com");
  await expect(app.text("Hi Asha Verma")).toBeVisible();

  await app.restart();
  await expect(app.text("Hi Asha Verma")).toBeVisible();
});

road("who is refused by the site or by the portal is told, and can try another account", async (app) => {
  await openSite(app);
  await signInOnSite(app, "blocked@example.com");
  await expect(app.text("has been blocked")).toBeVisible();

  // The blocked account left the form open, so the next one is typed straight in. After this
  // refusal the form has to be reached again with SIGN-IN.
  await signInOnSite(app, "status-403@example.com");
  await expect(app.text("Something went wrong")).toBeVisible();

  await app.tap("SIGN-IN");
  await signInOnSite(app, "online@example.com");
  await expect(app.text("Hi Ravi Nair")).toBeVisible();
});

road("a sign-on site that never answers holds nobody up in front of the shop", async (app) => {
  await openSite(app);
  await signInOnSite(app, "student@example.com");
  await expect(app.text("Hi Asha Verma")).toBeVisible();
  await app.device((device) => device.silenceSignOnSite(true));
  await app.tap(/^Explore$/);
  await expect(app.text("The site isn't answering.")).toBeVisible();
  // The wait must have ended along with the message, or the student could not go on.
  expect(await app.device((device) => device.isBusy)).toBe(false);
  // The site has to answer again before the retry, which then reaches the shop.
  await app.device((device) => device.silenceSignOnSite(false));
  await app.tap("Try again");
  await expect(app.button(/^Buy /)).toBeVisible();
});
