import { dirname, resolve } from "node:path";
import { normalizePath } from "vite";

/**
 * What makes a build the generic one: whoever imports a module on the left gets the one on the right. Only that one
 * can import the original, and hands on what it leaves as it is.
 * Each pair in `src` needs a line in `src/configurations/generic/twins.ts`, which compares their types.
 */
export const GENERIC = {
  "src/configurations/app": "src/configurations/generic/index.ts",
  "src/config/constants": "src/generic/config/constants.ts",
  "src/config/messages": "src/generic/config/messages.ts",
  "src/config/settings": "src/generic/config/settings.ts",
  "src/shell/access/subscription": "src/generic/access/subscription.ts",
  "src/shell/frame/buynow": "src/generic/access/buynow.ts",
  "src/shell/student/product": "src/generic/groups/product.ts",
  "src/shell/places/footer": "src/generic/base/footer.ts",
  "src/shell/frame/menus/rightmenu": "src/generic/base/rightmenu.ts",
  "src/shell/entry/groupcontent": "src/generic/account/groupcontent.ts",
  "src/shell/entry/groupswitch": "src/generic/links/groupswitch.ts",
  "src/shell/links/links": "src/generic/links/links.ts",
  "src/shell/links/openers": "src/generic/links/openers.ts",
  "src/shell/start/firstscreen": "src/generic/base/firstscreen.ts",
  "device/content/furthertopics": "device/generic/kinds.ts",
  "device/screens": "device/generic/index.ts",
};

/** @param {string[]} parts */
const path = (...parts) => normalizePath(resolve(...parts));

/** @returns {import("vite").Plugin} */
export function genericModules() {
  const replacements = new Map(Object.entries(GENERIC).map(([original, own]) => [path(original), path(own)]));
  return {
    name: "generic-modules",
    enforce: "pre",
    resolveId(source, importer) {
      if (!importer || !source.startsWith(".")) return null;
      const replacement = replacements.get(path(dirname(importer), source));
      return replacement === importer.split("?")[0] ? null : replacement;
    },
  };
}
