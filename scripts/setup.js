// Installs what a fresh clone lacks: the packages and, with --browser, a Chromium for the tests.
import { spawnSync } from "node:child_process";
import { existsSync, readFileSync, statSync } from "node:fs";
import { chromiumPath } from "./chromium.js";

function install(what, command) {
  const { status } = spawnSync(command, { shell: true, stdio: "inherit" });
  if (status === 0) return;
  console.error(`
${what} can't be installed: most often there is no network, or Node.js has a version that package.json doesn't allow.`);
  process.exit(1);
}

const installed = "node_modules/.package-lock.json";
if (!existsSync(installed) || statSync(installed).mtimeMs < statSync("package-lock.json").mtimeMs) {
  install("The packages", "npm ci --no-audit --no-fund");
}

if (process.argv.includes("--browser") && !chromiumPath()) {
  // Systems that descend from it may lack the package.
  const isDebian =
    existsSync("/etc/os-release") && /^ID=debian$/m.test(readFileSync("/etc/os-release", "utf8"));
  const ownPackage = "apt-get update -q && apt-get install -yq --no-install-recommends chromium";
  const isRoot = process.getuid?.() === 0;
  install("Chromium", isDebian && isRoot ? ownPackage : "npx playwright install chromium");
}
