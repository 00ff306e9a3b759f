/*
 * Offers the ways in which a student's doings are broken off, each under the words that the log
 * prints for it. An outing picks one at random and awaits it, so none may count on a certain
 * screen being open. Some act through the app, some call a handler in the page, and others change
 * the device.
 */
import { notifications } from "../../device/content/notifications";
import type { App } from "../kit/app";
import { back } from "./page";
import type { Chance } from "./random";

const LINK = "https://portal.example.com/share/233758/2726/3121/41211/511211";

/**
 * The question mark lets a page without that handler pass quietly. A value of undefined becomes
 * the bare word in the script, so the handler is called with undefined.
 */
const call = (app: App, name: string, value: unknown) =>
  app.page.evaluate(`window.${name}?.(${JSON.stringify(value)})`);

/** Whoever has closed the app that way starts it again. */
const pressBack = async (app: App) => (await back(app)) && app.restart();

/** What breaks off whatever the student is at. */
export const interruptions: Record<string, (app: App, chance: Chance) => Promise<unknown>> = {
  "presses back": pressBack,

  "presses back again and again": async (app) => {
    for (const _ of [1, 2, 3]) await pressBack(app);
  },

  "taps on a notification": (app, chance) => {
    const notification = chance.pick(notifications());
    console.log(`    ${notification.title}`);
    return call(app, "handleAndroidNotificationClick", notification);
  },

  "opens a shared link": (app) => call(app, "handleShare", LINK),

  "ends the app and starts it again": async (app) => {
    // Kept in seconds and set before the restart, since the check at home passes over viewings
    // that began no later than this.
    await app.page.evaluate(() => sessionStorage.setItem("ended", `${Date.now() / 1000}`));
    await app.restart();
  },

  "locks the screen for a while": async (app) => {
    const show = (visibilityState: DocumentVisibilityState) =>
      app.page.evaluate((visibilityState) => {
        const isHidden = visibilityState === "hidden";
        // Runs twice in the same page, and a property that isn't configurable would throw the
        // second time.
        Object.defineProperty(document, "hidden", { configurable: true, get: () => isHidden });
        Object.defineProperty(document, "visibilityState", {
          configurable: true,
          get: () => visibilityState,
        });
        document.dispatchEvent(new Event("visibilitychange"));
      }, visibilityState);
    await show("hidden");
    await app.page.waitForTimeout(1000);
    await show("visible");
    await call(app, "onAppResume", undefined);
  },

  "loses the network": (app) => app.setOnline(false),

  "has network again": (app) => app.setOnline(true),

  "is forgotten by the portal": (app) => app.device((device) => device.portal.endSession()),

  "turns the device": (app) => app.device((device) => device.phone.turn()),
};
