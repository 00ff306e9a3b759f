import { chromium, type ViewportSize } from "playwright";
import type { Options } from "../../device";
import { chromiumPath } from "../../scripts/chromium.js";
import { genericModules } from "../../scripts/replacements.js";
import { phoneTypeface } from "../../scripts/typeface.js";
import type { settings } from "../../src/config/settings";
import { bundle, serveBuild } from "./server";

export const START_PAGE = "/app/Mavrin2/html/index.html";

const SIZES = { phone: { width: 360, height: 740 }, tablet: { width: 800, height: 1280 } };

export interface DeviceOptions extends Options {
  size?: keyof typeof SIZES;
  /** The settings as a deployment gives them. */
  settings?: Partial<typeof settings>;
}

/** Runs in the page. The build's own settings file is that of a deployment, and the roads must not depend on it. */
function deploy(given: object) {
  const deployed = { SSO_DOMAIN: window.Platform?.getPortalDomain(), ...given };
  Object.defineProperty(window, "SETTINGS", { get: () => deployed, set() {} });
}

/** A build, its server and a browser. */
export async function launch(folder = "dist") {
  const plugins = folder === "dist-generic" ? [genericModules()] : [];
  const [server, standIn] = await Promise.all([serveBuild(folder), bundle("device/index.ts", plugins)]);
  const browser = await chromium.launch({
    executablePath: chromiumPath(),
    // Nothing leaves this machine.
    args: ["--host-resolver-rules=MAP * ~NOTFOUND, EXCLUDE localhost, EXCLUDE *.localhost"],
  });
  return {
    /** The web view of an empty device, still blank: `page.goto(START_PAGE)` starts the app. */
    async newDevice({ size = "phone", settings = {}, ...options }: DeviceOptions = {}) {
      const page = await browser.newPage({
        baseURL: server.origin,
        viewport: SIZES[size],
        isMobile: true,
        hasTouch: true,
      });
      // One turn after the other: of two at once the browser may keep the first.
      let turning = Promise.resolve();
      await page.exposeFunction("resizeWindow", (turned: ViewportSize) => {
        turning = turning.then(() => page.setViewportSize(turned)).catch(() => {});
      });
      // Like the native objects, the stand-in is there before the page's first script, whatever its policy.
      await page.addInitScript(`if (window === top && location.host) {
        performance.mark("stand-in");
        ${phoneTypeface}
        ${standIn}
        bundled.install(${JSON.stringify(options)});
        (${deploy})(${JSON.stringify(settings)});
      }`);
      return page;
    },

    async close() {
      await browser.close();
      await server.close();
    },
  };
}
