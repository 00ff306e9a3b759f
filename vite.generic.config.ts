/*
 * Derives the generic build from the app's config: merging appends plugins and the transfer page,
 * then direct assignments replace what must not accumulate.
 */
import { mergeConfig } from "vitest/config";
import { everydayBundles } from "./scripts/bundles.js";
import { playerKit } from "./scripts/playerkit.js";
import { genericModules } from "./scripts/replacements.js";
import app, { GENERIC_TESTS, TRANSFER_PAGE } from "./vite.config.js";

const generic = mergeConfig(app, {
  cacheDir: "node_modules/.vite-generic",
  plugins: [genericModules(), playerKit()],
  build: { outDir: "dist-generic", rolldownOptions: { input: [TRANSFER_PAGE] } },
});

// Merging would add these to the app's lists.
generic.build.rolldownOptions.output.codeSplitting = { groups: [everydayBundles("generic")] };
// The app excludes exactly these tests, so the exclusion must be emptied too.
generic.test = { ...generic.test, include: GENERIC_TESTS, exclude: [] };

export default generic;
