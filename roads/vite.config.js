import { defineConfig } from "vitest/config";

export default defineConfig({
  test: { include: ["roads/*.{test,try}.ts"], testTimeout: 90_000, hookTimeout: 30_000 },
});
