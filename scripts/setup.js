// Installs what a fresh clone lacks: the packages and, with --browser, a Chromium for the tests.
import { execSync } from "node:child_process";
import { existsSync, readFileSync, statSync } from "node:fs";
import { chromiumPath } from "./chromium.js";

const run = (command) => execSync(command, { stdio: "inherit" });

const installed = "node_modules/.package-lock.json";
if (!existsSync(installed) || statSync(installed).mtimeMs < statSync("package-lock.json").mtimeMs) {
  run("npm ci --no-audit --no-fund");
}

if (process.argv.includes("--browser") && !chromiumPath()) {
  // Systems that descend from it may lack the package.
  const isDebian =
    existsSync("/etc/os-release") && /^ID=debian$/m.test(readFileSync("/etc/os-release", "utf8"));
  if (isDebian && process.getuid?.() === 0)
    run("apt-get update -q && apt-get install -yq --no-install-recommends chromium");
  else run("npx playwright install chromium");
}
