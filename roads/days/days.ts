/*
 * Runs random days of use against two builds until the time is up or a day fails. The number of a
 * day seeds its chances, which choose the build, the size and the settings before the first screen
 * opens. After signing in, outings alternate with ways home, and the usual way is walked at the
 * end. The first failure stops the run with exit code 1, and both builds are closed either way.
 */
import { parseArgs } from "node:util";
import { App } from "../kit/app";
import { watchErrors } from "../kit/errors";
import { HOME_SCREEN } from "../kit/server";
import { launch } from "../kit/webview";
import { comeHome, goTheUsualWay } from "./home";
import { goOut } from "./outing";
import { Chance } from "./random";

const OUTINGS = 6;

const { values } = parseArgs({
  options: {
    seed: { type: "string", default: "1" },
    minutes: { type: "string", default: "60" },
    /** How many times slower than this machine the device is. */
    slowdown: { type: "string", default: "1" },
  },
});
const end = Date.now() + Number(values.minutes) * 60_000;
/**
 * Both launches start at once and stay promises. Each day awaits the one it needs, which costs
 * nothing once it has settled.
 */
const builds = { dist: launch("dist"), "dist-generic": launch("dist-generic") };

/** It begins with an empty device, so that its number is enough to repeat it alone. */
async function spendDay(day: number) {
  const chance = new Chance(day);
  const build = chance.pick(["dist", "dist-generic"] as const);
  const size = chance.pick(["phone", "tablet"] as const);
  const common = chance.pick([{}, { FORUM_MODE: "", SSO_ECOMMERCE: false }]);
  // Chance has no say in it: the other days stay as they are.
  const home = build === "dist-generic" && day % 2 === 0 ? "hub" : build;
  const settings = home === "hub" ? { ...common, FIRST_SCREEN: "HomePage", HOME_PAGE_ENABLED: true } : common;
  console.log(`\nDay ${day}: ${build} on a ${size}`, settings);
  const page = await (await builds[build]).newDevice({ size, settings, downloadSeconds: 1 });
  page.setDefaultTimeout(5000);
  page.setDefaultNavigationTimeout(60_000);
  const processor = await page.context().newCDPSession(page);
  await processor.send("Emulation.setCPUThrottlingRate", { rate: Number(values.slowdown) });
  const errors = await watchErrors(page);
  const app = new App(page);
  try {
    await page.goto(HOME_SCREEN);
    await app.signIn();
    for (let outing = 0; outing < OUTINGS; outing++) {
      await goOut(app, home, chance);
      await comeHome(app, home);
      if (errors.length) throw new Error(errors.join("\n"));
    }
    await goTheUsualWay(app, home);
  } catch (error) {
    console.log(`Left behind: ${await app.screenshot(`day ${day}`)}`, errors);
    throw error;
  } finally {
    await page.close();
  }
}

try {
  // The first condition lets one day run however short the time is: seed 7 with 0 minutes spends
  // just day 7. The clock is read only between days, so a day that has begun is finished.
  for (let day = Number(values.seed); day === Number(values.seed) || Date.now() < end; day++)
    await spendDay(day);
} catch (error) {
  console.log((error as Error).stack);
  process.exitCode = 1;
} finally {
  for (const build of Object.values(builds)) await (await build).close();
}
