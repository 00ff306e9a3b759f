/*
 * Sets up two kinds of benchmarks as separate projects. The ratios run without the app's settings
 * and with long timeouts, while the counts of calls run inside the app's own browser setup, with
 * its plugins and module resolution.
 */
import { defineConfig } from "vitest/config";
import app from "../vite.config.ts";

const { plugins, resolve, optimizeDeps } = app;
const { browser } = app.test;

export default defineConfig({
  test: {
    // Two measurements at once would slow each other.
    fileParallelism: false,
    projects: [
      {
        test: {
          name: "ratios",
          disableConsoleIntercept: true,
          include: ["bench/*.bench.ts"],
          testTimeout: 600_000,
          hookTimeout: 60_000,
        },
      },
      {
        plugins,
        resolve,
        optimizeDeps,
        test: { name: "calls", include: ["bench/calls/*.bench.ts"], browser },
      },
    ],
  },
});
