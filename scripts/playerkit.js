import { resolve } from "node:path";
import { build } from "vite";
import { genericModules } from "./replacements.js";

/**
 * Adds the player kit to a build, under names that a portal page can rely on. It is bundled by itself: sharing
 * files with the app would load the app into the portal's page, and split the app's bundles.
 * @returns {import("vite").Plugin}
 */
export function playerKit() {
  return {
    name: "player-kit",
    apply: "build",
    async writeBundle({ dir = "" }) {
      await build({
        configFile: false,
        base: "./",
        publicDir: false,
        logLevel: "warn",
        plugins: [genericModules()],
        build: {
          target: "chrome95",
          outDir: resolve(dir, "playerkit"),
          cssCodeSplit: false,
          modulePreload: false,
          chunkSizeWarningLimit: 2000,
          rolldownOptions: {
            input: "src/generic/playerkit/index.ts",
            output: {
              entryFileNames: "playerkit.js",
              assetFileNames: "playerkit[extname]",
              strictExecutionOrder: true,
            },
          },
        },
      });
    },
  };
}
