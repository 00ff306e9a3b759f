// Fails when the pages use something of CSS or the DOM that the oldest web view lacks. Looks through the sources or,
// with the folders of builds, through their style sheets.
import { readdirSync, readFileSync } from "node:fs";
import { newerInScript } from "./scripts.js";
import { newerInStyles } from "./styles.js";
import { OLDEST_CHROME } from "./support.js";

const folders = process.argv.length > 2 ? process.argv.slice(2) : ["src"];
const filesIn = (folder) =>
  readdirSync(folder, { recursive: true, encoding: "utf8" }).map((file) => `${folder}/${file}`);

const findings = folders
  .flatMap(filesIn)
  .filter((file) => /(?<!\.test|\.fixture)\.(ts|css)$/.test(file))
  .flatMap((file) => {
    const newerIn = file.endsWith(".css") ? newerInStyles : newerInScript;
    const found = newerIn(readFileSync(file, "utf8"));
    return found.map(({ name, place }) => `${file}: "${name}" at ${place}`);
  });

if (findings.length) {
  console.error(`Newer than Chrome ${OLDEST_CHROME}:\n\n${findings.join("\n")}

In a style sheet, put an older value before it, or put it in @supports.
In a script, call it with ?.(), or say above the line what happens without it: "// Old phones: …".`);
  process.exit(1);
}
