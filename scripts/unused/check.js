// Fails when a file exports what no other uses.
import { readdirSync, readFileSync } from "node:fs";
import { normalizePath } from "vite";
import { GENERIC } from "../replacements.js";
import { findUnused } from "./exports.js";

/** What finds these doesn't import them by name. */
const ENTRIES = /^device\/portal\/areas\/|\.config\.[jt]s$/;
/** Compares modules whole, and uses none. */
const TWINS = "src/configurations/generic/twins.ts";

/**
 * Every path starts with its folder and has forward slashes, because kindOf, ENTRIES and the keys
 * of GENERIC compare paths as text. The two configs lie outside the folders and are added by name.
 */
const files = ["src", "device", "roads", "bench", "scripts"]
  .flatMap((folder) =>
    readdirSync(folder, { recursive: true, encoding: "utf8" }).map((name) => `${folder}/${name}`),
  )
  .concat("vite.config.ts", "vite.generic.config.ts")
  .map((file) => normalizePath(file))
  .filter((file) => /\.[jt]s$/.test(file) && file !== TWINS);
const sources = new Map(files.map((file) => [file, readFileSync(file, "utf8")]));

/**
 * What lies outside src counts as "test": using it doesn't justify an app export by itself, and
 * its own exports need just any user.
 */
const kindOf = (file) => {
  if (!file.startsWith("src/") || /\.(test|fixture)\.ts$/.test(file)) return "test";
  return /\/spare\.[^/]*$/.test(file) ? "spare" : "code";
};
/**
 * A finding reads "file:line name", so the text before the first colon is the path. Entries drop
 * out only here, so that their imports still count as uses.
 */
const found = findUnused(sources, kindOf, GENERIC).filter((place) => !ENTRIES.test(place.split(":")[0]));

if (found.length) {
  console.error(`Exports that nothing uses, or spare ones that the app does use:

${found.join("\n")}

Drop the word "export" where only the file itself uses the name, and the code where nothing does.
What is kept for another build lies in a file "spare", and leaves it once the app uses it.`);
  process.exit(1);
}
