import { readFileSync } from "node:fs";

export const LICENCES = "licenses.md";

/** The formula fonts have no licence file of their own. They are the typesetter's, and under its licence. */
const LENDERS = { "@mathjax/mathjax-newcm-font": "mathjax" };

/**
 * The build lists the licence file of each library in it. This fills in those that have none.
 * @returns {import("vite").Plugin}
 */
export function missingLicences() {
  return {
    name: "missing-licences",
    apply: "build",
    generateBundle: {
      order: "post",
      handler(_options, bundle) {
        const list = bundle[LICENCES];
        if (list?.type !== "asset") return;
        const entries = String(list.source).split(/^(?=## )/m);
        list.source = entries
          .map((entry) => (entry.trim().includes("\n") ? entry : filled(entry.trim())))
          .join("");
      },
    },
  };
}

/** @param {string} heading "## name - version (licence)" */
function filled(heading) {
  const name = heading.split(" ")[1];
  if (!(name in LENDERS)) throw new Error(`${LICENCES} would lack the licence of ${name}`);
  return `${heading}\n\n${readFileSync(`node_modules/${LENDERS[name]}/LICENSE`, "utf8").trim()}\n\n`;
}
