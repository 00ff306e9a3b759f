/*
 * Tells vitest which files to run, allowing four minutes per test and one per hook.
 */
import { defineConfig } from "vitest/config";

export default defineConfig({
  test: { include: ["roads/*.{test,try}.ts"], testTimeout: 240_000, hookTimeout: 60_000 },
});
