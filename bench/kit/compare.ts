import { readFileSync, writeFileSync } from "node:fs";
import type { Page } from "playwright";
import { afterAll, test } from "vitest";
import { launch, START_PAGE } from "../../roads/kit/webview";

const ROUNDS = Number(process.env.ROUNDS ?? 5);
const SLOWDOWN = 4;
/** An earlier build can be named, to be compared with. */
const BUILD = process.env.BUILD ?? ".cache/bench";

const app = await launch(BUILD);
afterAll(app.close);

interface Comparison {
  /** The ratio to reach. */
  goal: number;
  /** Runs in the page before each start, after the student has been signed in. */
  fill?: () => void;
  /** Milliseconds in the app, on a device that is still blank. */
  app(page: Page): Promise<number>;
  /** Milliseconds for the least that a browser must do to show the same. `copy` is the page that `app` ended on. */
  bare(page: Page, copy: Copy): Promise<number>;
}

/** A screen without its scripts. */
export interface Copy {
  head: string;
  body: string;
  scrollTop: number;
}

/** Prints the ratio of the best times: a busy machine only ever adds to them. The two take turns. */
export function compare(name: string, { goal, fill, app, bare }: Comparison): void {
  test(name, async () => {
    const times = { app: [] as number[], bare: [] as number[] };
    for (let round = 0; round < ROUNDS; round++) {
      const copy = await onSlowPhone(fill, async (page) => {
        times.app.push(await app(page));
        return copyOf(page);
      });
      times.bare.push(await onSlowPhone(fill, (page) => bare(page, copy)));
    }
    const [own, least] = [Math.min(...times.app), Math.min(...times.bare)];
    const ratio = `${(own / least).toFixed(2)}× (to reach ${goal}×)`;
    console.log(`${name.padEnd(40)}${ratio.padEnd(24)}${own.toFixed()} ms, bare ${least.toFixed()} ms`);
  });
}

/** Opens a page beside the app's own that has the copy's styles and this body. */
export async function openBare(page: Page, { head }: Copy, body = ""): Promise<void> {
  const markup = `<!doctype html><html lang="en"><head>${head}</head><body>${body}</body></html>`;
  writeFileSync(`${BUILD}/html/bare.html`, markup);
  await page.goto(START_PAGE.replace("index", "bare"));
}

async function onSlowPhone<T>(fill: Comparison["fill"], use: (page: Page) => Promise<T>): Promise<T> {
  const page = await app.newDevice({ persistent: false, latency: 0 });
  try {
    await page.addInitScript(`if (window.device) {
      device.signIn();
      (${fill ?? "() => {}"})();
      (${turnAtOnce})();
      (${askElsewhere})();
      performance.measure("stand-in", "stand-in");
      ${readFileSync("bench/kit/stopwatch.js", "utf8")}
    }`);
    const session = await page.context().newCDPSession(page);
    await session.send("Emulation.setCPUThrottlingRate", { rate: SLOWDOWN });
    return await use(page);
  } finally {
    await page.close();
  }
}

/** Runs in the page. The time in which a device turns is not the app's. */
function turnAtOnce() {
  const match = matchMedia;
  window.matchMedia = (query) => match(query.startsWith("(orientation") ? "all" : query);
  Reflect.set(window, "resizeWindow", undefined);
}

/** Runs in the page. A device asks the portal on a thread of its own, and the answer takes a while. */
function askElsewhere() {
  const platform = window.Platform;
  if (!platform) return;
  const ask = platform.makeAsyncTaskCall;
  platform.makeAsyncTaskCall = (task) => setTimeout(ask, 500, task);
}

async function copyOf(page: Page): Promise<Copy> {
  await page.waitForFunction(() => !document.querySelector(".long_list_row:empty"));
  return page.evaluate(() => ({
    head: Array.from(document.querySelectorAll("meta, link[rel=icon], link[rel=stylesheet]"))
      .map(({ outerHTML }) => outerHTML)
      .join(""),
    body: document.body.innerHTML.replace(/<!--.*?-->/g, ""),
    scrollTop: document.getElementById("wrapper")?.scrollTop ?? 0,
  }));
}
