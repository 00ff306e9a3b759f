import { readdirSync } from "node:fs";
import { playwright } from "@vitest/browser-playwright";
import { build, type HtmlTagDescriptor, type Plugin } from "vite";
import { defineConfig } from "vitest/config";
import { sampleFiles } from "./device/vite.js";
import { everydayBundles } from "./scripts/bundles.js";
import { chromiumPath } from "./scripts/chromium.js";
import { LICENCES, missingLicences } from "./scripts/licences.js";

/** The transfer between devices by itself; only the generic build has it. */
export const TRANSFER_PAGE = "html/peersync.html";

const pages = readdirSync("html")
  .map((name) => `html/${name}`)
  .filter((page) => page !== TRANSFER_PAGE);

const VIEWER = "platform/widgets/core/docviewer/showpdf.html";

const tag = (name: string, attrs: Record<string, string>, children = ""): HtmlTagDescriptor => ({
  tag: name,
  attrs,
  children,
  injectTo: "head-prepend",
});

/**
 * What all pages have in their head. Built pages take scripts only from the app's own folder, while portal, media,
 * pictures and frames stay open. In a developer's browser the stand-in device takes the place of the native part.
 */
const pageHead: Plugin = {
  name: "page-head",
  transformIndexHtml(_html, { path, server }) {
    const isViewer = path === `/${VIEWER}`;
    if (!path.startsWith("/html/") && !isViewer) return [];
    const content = "script-src 'self'; worker-src 'self' blob:; object-src 'none'";
    const head = [
      tag("meta", { charset: "utf-8" }),
      ...(server ? [] : [tag("meta", { "http-equiv": "Content-Security-Policy", content })]),
      tag("meta", {
        name: "viewport",
        content: "width=device-width, initial-scale=1, maximum-scale=1, user-scalable=no",
      }),
      tag("title", {}, "Mavrin"),
      tag("link", { rel: "icon", href: "data:," }),
    ];
    if (isViewer) return head;
    return [
      ...head,
      // Deferred, it still runs before the modules, and they are fetched at the same time.
      tag("script", { src: "../config/settings.js", defer: "" }),
      ...(server ? [tag("script", { type: "module", src: "/device/start.ts" })] : []),
    ];
  },
};

/** The document viewer is built by itself: sharing a bundle with the app, it would start a second app in its frame. */
const viewerPage: Plugin = {
  name: "viewer-page",
  apply: "build",
  async writeBundle({ dir }) {
    await build({
      configFile: false,
      logLevel: "warn",
      base: "./",
      publicDir: false,
      plugins: [pageHead],
      build: {
        target: "chrome95",
        outDir: dir,
        emptyOutDir: false,
        modulePreload: { polyfill: false },
        rolldownOptions: { input: VIEWER },
      },
    });
  },
};

/** The formula typesetter asks for its fonts by name. */
const assetFileNames = ({ names }: { names: string[] }) =>
  names[0]?.endsWith(".woff2") ? "assets/[name][extname]" : "assets/[name]-[hash][extname]";

export const GENERIC_TESTS = ["{src,device}/{generic,legacy}/**/*.test.ts"];

export default defineConfig({
  base: "./",
  // The same code everywhere: without it the template library warns in development and tests.
  resolve: { conditions: ["module", "browser", "production"] },
  // Found only when its screen opens, it would load the page again.
  optimizeDeps: {
    include: [
      "@fullcalendar/core",
      "@fullcalendar/daygrid",
      "@fullcalendar/list",
      "axe-core",
      "country-region-data",
      "chart.js",
      "chart.js/helpers",
      "hls.js/light",
      "scorm-again/scorm12",
      "scorm-again/scorm2004",
      "sortablejs",
    ],
  },
  plugins: [pageHead, viewerPage, sampleFiles, missingLicences()],
  build: {
    // Chrome 95 knows all of it. Named as the target, it would get every private member as a slow WeakMap.
    target: "es2022",
    cssTarget: "chrome95",
    manifest: true,
    license: { fileName: LICENCES },
    modulePreload: { polyfill: false },
    rolldownOptions: {
      input: pages,
      // The tables load every class on demand, also those that a bundle has brought already.
      checks: { ineffectiveDynamicImport: false },
      // Each text goes where it is shown; else the whole message table would come with the start.
      optimization: { inlineConst: { mode: "all" } },
      output: { assetFileNames, codeSplitting: { groups: [everydayBundles("app")] } },
    },
    chunkSizeWarningLimit: 2000,
  },
  test: {
    include: ["src/**/*.test.ts", "device/**/*.test.ts"],
    exclude: GENERIC_TESTS,
    setupFiles: ["device/test.ts"],
    // The first to open a screen waits for its modules, and the first files of a run all ask for theirs at once.
    expect: { poll: { timeout: 60_000 } },
    testTimeout: 180_000,
    browser: {
      enabled: true,
      connectTimeout: 180_000,
      headless: true,
      screenshotFailures: false,
      viewport: { width: 360, height: 740 },
      provider: playwright({ launchOptions: { executablePath: chromiumPath() } }),
      instances: [{ browser: "chromium" }],
    },
  },
});
