// Fails when the script that a student waits for before the first screen grows past its limit.
import { readFileSync } from "node:fs";
import { gzipSync } from "node:zlib";

const LIMIT = 60 * 1024;
/** The start page brings the subjects and their services with it. */
const FIRST = ["html/index.html", "src/screens/account/signin/signinlanding.ts"];

const manifest = JSON.parse(readFileSync("dist/.vite/manifest.json", "utf8"));
const files = new Set();
for (const key of FIRST) collect(key);
const size = [...files].reduce((sum, file) => sum + gzipSync(readFileSync(`dist/${file}`)).length, 0);

console.log(`First screens: ${(size / 1024).toFixed(1)} KB of script, compressed, in ${files.size} files`);
if (size > LIMIT) process.exit(1);

// The bundler then leaves a small file in front of each screen and service, and each costs a request.
if ("src/screens/home/subjects/allsubjects.ts" in manifest) {
  console.error("The subjects load by themselves: does a module await at its top level?");
  process.exit(1);
}

function collect(key) {
  const { file, imports = [] } = manifest[key];
  if (files.has(file)) return;
  files.add(file);
  for (const other of imports) collect(other);
}
