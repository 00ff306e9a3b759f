// Fails when an import leads up the list of folders, or in a circle.
import { readdirSync, readFileSync } from "node:fs";
import { normalizePath } from "vite";
import { BANS, FOLDERS } from "./folders.js";
import { findBreaches } from "./imports.js";

/**
 * Paths get forward slashes because findBreaches takes them apart with posix rules. Tests and
 * fixtures are left out, so their own imports may lead anywhere.
 */
const files = readdirSync("src", { recursive: true, encoding: "utf8" })
  .filter((file) => /(?<!\.test|\.fixture)\.ts$/.test(file))
  .map((file) => normalizePath(`src/${file}`));
/**
 * All files are read before the check, which resolves "./tab" by looking for tab.ts or
 * tab/index.ts among these keys.
 */
const sources = new Map(files.map((file) => [file, readFileSync(file, "utf8")]));
const found = findBreaches(sources, FOLDERS, BANS);

if (found.length) {
  console.error(`Imports out of order:\n\n${found.join("\n")}

scripts/order/folders.js lists the folders from below. Imports lead down, and never in a circle.
Move what both sides need to the lower one, or to a file of its own. Or let the upper one hand it down:
as a parameter, or once for all, as whenAccessDenied does in src/session/denial.ts.
A new folder needs a line in the list.`);
  process.exit(1);
}
