/*
 * Copies a lecture from a nearby device to this one, first for a signed-in learner without
 * network, then on a tablet without a student. Both roads share receiveFromAsha, which needs a
 * screen with "Receive" and a clock that Playwright controls, and which ends on the screen with
 * the instructions.
 */
import { LECTURE } from "../../device/screens/places";
import { type App, expect, road } from "../kit";

const build = "dist-generic";

async function receiveFromAsha(app: App) {
  await app.tap("Receive");
  await expect(app.text("asha")).toBeVisible();
  await app.screenshot("transfer-receive");
  await app.tap("asha");
  // Jumps over the waiting time instead of sitting through it; this works only because the clock
  // was installed before the page loaded.
  await app.page.clock.fastForward(8000);
  await expect(app.text("Your Device")).toBeVisible();
  await app.screenshot("transfer-copying");
  await expect(app.text("4 out of 4 file(s) completed")).toBeVisible();
  await app.tap("Ok");
  await expect(app.text("Instructions:")).toBeVisible();
  // Asks the device itself, as the notice of completion alone wouldn't prove that the file is
  // there. The function runs in the page, so the lecture's id is handed in as an argument.
  expect(await app.device(({ files }, nid) => files.isFileAvailableInInternalMemory(nid), LECTURE)).toBe(
    true,
  );
}

road(
  "a learner without network gets a lecture from a device nearby, and offers it in turn",
  async (app) => {
    await app.page.clock.install();
    await app.signIn();
    await expect(app.text("Physics")).toBeVisible();
    // Goes offline only after the hub has shown its subjects.
    await app.setOnline(false);
    await app.tap("More", "Share Content");
    await receiveFromAsha(app);
    await app.screenshot("transfer-sync");
    await app.tap("Send");
    await expect(app.text("Ready For Synchronization")).toBeVisible();
    await app.screenshot("transfer-send");
    await app.back();
    await expect(app.text("Instructions:")).toBeVisible();
    await app.back();
    await expect(app.text("Physics")).toBeVisible();
  },
  { build, settings: { MENU_ITEMS: ["peersync"] } as object },
);

road(
  "the transfer runs by itself on a tablet where nobody has signed in",
  async (app) => {
    await app.page.clock.install();
    await app.page.goto("/app/Mavrin2/html/peersync.html");
    await expect(app.button("Login")).toBeVisible();
    await app.screenshot("transfer-home");
    await app.tap("Sync", "Send");
    // The page's own functions are called directly on the dialog that "Send" has opened; the 40
    // has to come out as its top in pixels.
    await app.page.evaluate("calculateDialogHeight(26); setdialogstyle(0, 40)");
    await expect(app.page.getByRole("dialog")).toHaveCSS("min-height", "200px");
    await expect(app.page.getByRole("dialog")).toHaveCSS("top", "40px");
    // Two presses undo the two taps, "Sync" and "Send".
    await app.back();
    await app.back();
    await expect(app.button("Login")).toBeVisible();
    await app.tap("Sync");
    await receiveFromAsha(app);
    await app.tap("Settings");
    await expect(app.text("System settings")).toBeVisible();
  },
  { build, size: "tablet" },
);
