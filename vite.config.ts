import { readdirSync } from "node:fs";
import { playwright } from "@vitest/browser-playwright";
import type { Plugin } from "vite";
import { defineConfig } from "vitest/config";
import { sampleFiles } from "./device/vite.js";
import { chromiumPath } from "./scripts/chromium.js";

const pages = readdirSync("html").map((name) => `html/${name}`);

/** Scripts come only from the app's own folder; portal, media, pictures and frames stay open. */
const contentSecurityPolicy: Plugin = {
  name: "content-security-policy",
  apply: "build",
  transformIndexHtml: () => [
    {
      tag: "meta",
      attrs: {
        "http-equiv": "Content-Security-Policy",
        content: "script-src 'self'; worker-src 'self' blob:; object-src 'none'",
      },
      injectTo: "head-prepend",
    },
  ],
};

/** In the browser of a developer, the stand-in device takes the place of the app's native part. */
const standInDevice: Plugin = {
  name: "stand-in-device",
  apply: "serve",
  transformIndexHtml: (_html, { path }) =>
    path.startsWith("/html/")
      ? [{ tag: "script", attrs: { type: "module", src: "/device/start.ts" }, injectTo: "head-prepend" }]
      : [],
};

/**
 * The player's library imports the window and the document from a package in the old format. The bundle would copy
 * all their properties, for each importing file, which keeps a cheap phone from its first lecture for 0.2 s.
 */
const plainGlobals: Plugin = {
  name: "plain-globals",
  apply: "build",
  transform: {
    filter: { code: "global/" },
    handler: (code) =>
      code.replace(/import (\S+) from ["']global\/(window|document)["']/g, (_, name, own) =>
        name === own ? "" : `const ${name} = ${own}`,
      ),
  },
};

/** The formula typesetter asks for its fonts by name. */
const assetFileNames = ({ names }: { names: string[] }) =>
  names[0]?.endsWith(".woff2") ? "assets/[name][extname]" : "assets/[name]-[hash][extname]";

export default defineConfig({
  base: "./",
  // The same code everywhere: without it the template library warns in development and tests.
  resolve: { conditions: ["module", "browser", "production"] },
  // Found only when its screen opens, it would load the page again.
  optimizeDeps: { include: ["video.js"] },
  plugins: [contentSecurityPolicy, plainGlobals, standInDevice, sampleFiles],
  build: {
    manifest: true,
    rolldownOptions: { input: pages, output: { assetFileNames } },
    chunkSizeWarningLimit: 2000,
  },
  test: {
    include: ["src/**/*.test.ts", "device/**/*.test.ts"],
    setupFiles: ["device/test.ts"],
    // The first to open a screen waits for its modules.
    expect: { poll: { timeout: 10_000 } },
    browser: {
      enabled: true,
      headless: true,
      screenshotFailures: false,
      viewport: { width: 360, height: 740 },
      provider: playwright({ launchOptions: { executablePath: chromiumPath() } }),
      instances: [{ browser: "chromium" }],
    },
  },
});
