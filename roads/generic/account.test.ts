/*
 * Takes accounts of the generic build through their beginnings: registering with a choice of class
 * and stream, and signing in by hand. Both roads restart first and fill in the forms themselves
 * instead of using the ready-made sign-in.
 */
import { expect, road } from "../kit";

const build = "dist-generic";

road(
  "a new learner registers, and finds the subjects again after a restart without network",
  async (app) => {
    await app.restart();
    await expect(app.text("Sign In and Start Learning")).toBeVisible();
    await app.screenshot("generic-signin");
    await app.tap("Register");
    await app.fill({
      Name: "Asha",
      Email: "asha@example.com",
      "Mobile Number": "9000012345",
      Password: "secret1",
    });
    await app.screenshot("generic-register");
    await app.tap("Register", "Class XII");
    await expect(app.text("Select Your Stream")).toBeVisible();
    await app.screenshot("generic-streams");
    await app.tap("Medical");
    await expect(app.text("Congratulations!")).toBeVisible();
    await app.screenshot("generic-buynow");
    await app.tap("Continue");
    await expect(app.text("Botany")).toBeVisible();
    await app.tap("Download Botany", "Download All");
    // Matches a bare count such as 3/12, which shows that the download is under way.
    await expect(app.text(/^\d+\/\d+$/)).toBeVisible();
    await app.screenshot("generic-subjects");
    // The network goes before the restart, so the subjects seen afterwards can only come from the
    // device.
    await app.setOnline(false);
    await app.restart();
    await expect(app.text("Botany")).toBeVisible();
  },
  { build },
);

road(
  "a learner signs in on a tablet, resets the app and signs in again",
  async (app) => {
    await app.restart();
    // The second round begins where the reset ended, and passes only if the sign-in form is back
    // and still works.
    for (const _ of ["first", "again"]) {
      await app.fill({ Email: "student@example.com", Password: "student" });
      await app.tap("Sign In");
      await expect(app.text("Physics")).toBeVisible();
      await app.screenshot("generic-subjects");
      await app.tap("More", "Reset App", "Ok");
    }
  },
  { build, size: "tablet" },
);
