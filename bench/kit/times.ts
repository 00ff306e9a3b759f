import type { Page } from "playwright";
import { type Copy, openBare } from "./compare";

declare global {
  /** The time at which the next element of that kind is on the screen; for "video", its first picture. */
  function shown(selector: string): Promise<number>;
  var firstShown: Promise<number>;
}

/** The time until the page that `open` loads shows the element, less that which the stand-in takes to come. */
export async function timeLoad(page: Page, selector: string, open: () => Promise<unknown>): Promise<number> {
  await page.addInitScript(`window.firstShown = window.shown?.(${JSON.stringify(selector)})`);
  await open();
  return page.evaluate(
    async () => (await firstShown) - (performance.getEntriesByName("stand-in", "measure")[0]?.duration ?? 0),
  );
}

/** The time from a tap, or from the back key, until the element shows. The student has looked at the screen before. */
export async function timeTap(page: Page, tapped: string | "back", selector: string): Promise<number> {
  if (tapped !== "back") await page.locator(tapped).first().scrollIntoViewIfNeeded();
  await page.waitForTimeout(1500);
  return page.evaluate(
    async ({ tapped, selector }) => {
      const button = tapped === "back" ? null : document.querySelector<HTMLElement>(tapped);
      const [end, start] = [shown(selector), performance.now()];
      if (button) button.click();
      else Reflect.get(window, "handleBackClick")();
      return (await end) - start;
    },
    { tapped, selector },
  );
}

/** How long an empty page with the copy's styles takes to show its body, at its place. */
export async function timeBare(page: Page, copy: Copy, selector = "#wrapper"): Promise<number> {
  // A page that has shown some text has its fonts, as the app has by then.
  await openBare(page, copy, "<h1>Loading</h1><p>Loading</p>");
  await page.waitForTimeout(500);
  return page.evaluate(
    async ({ body, scrollTop, selector }) => {
      const [end, start] = [shown(selector), performance.now()];
      document.body.innerHTML = body;
      if (scrollTop) document.getElementById("wrapper")?.scrollTo(0, scrollTop);
      return (await end) - start;
    },
    { ...copy, selector },
  );
}
