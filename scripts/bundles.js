import { resolve } from "node:path";
import { normalizePath } from "vite";

/**
 * For each configuration, the code that students need every day, in the order in which they need it. A bundle is one
 * script and one style sheet with these modules and all that they import, less what a bundle before it holds. Every
 * other screen loads by itself when it opens.
 */
const BUNDLES = {
  app: {
    start: [
      "src/pages/index.ts",
      "src/screens/home/subjects/allsubjects.ts",
      "src/services/account/settings.ts",
      "src/services/account/user.ts",
      "src/services/catalogue/category.ts",
      "src/services/catalogue/group.ts",
      "src/services/content/contentutils.ts",
      "src/services/content/toc.ts",
    ],
    study: [
      "src/screens/study/subject/category.ts",
      "src/screens/study/chapter/course.ts",
      "src/services/bookmarks/bookmarks.ts",
      "src/services/catalogue/chapter.ts",
      "src/services/catalogue/course.ts",
      "src/services/content/resource.ts",
    ],
  },
  generic: {
    start: [
      "src/pages/index.ts",
      "src/generic/catalogue/allsubjects.ts",
      "src/generic/services/contentutils.ts",
      "src/generic/services/user.ts",
      "src/services/account/settings.ts",
      "src/services/content/toc.ts",
    ],
    study: [
      "src/generic/services/category.ts",
      "src/generic/services/chapter.ts",
      "src/generic/services/course.ts",
      "src/generic/services/resource.ts",
      "src/generic/study/subject/category.ts",
      "src/generic/study/chapter/course.ts",
    ],
  },
};

/** @typedef {{ getModuleInfo(id: string): { importedIds: string[] } | null }} Graph */

/**
 * The bundler's rule.
 * @param {keyof typeof BUNDLES} configuration
 * @returns {import("vite").Rolldown.CodeSplittingGroup}
 */
export function everydayBundles(configuration) {
  /** @type {Map<string, string> | undefined} */
  let places;
  return {
    debugName: "everyday",
    name(id, graph) {
      // A page starts when its module runs, and the other pages load these bundles too.
      if (id.includes("/src/pages/")) return null;
      places ??= placeModules(configuration, BUNDLES[configuration], graph);
      return places.get(id) ?? null;
    },
  };
}

/**
 * @param {string} configuration
 * @param {Record<string, string[]>} bundles
 * @param {Graph} graph
 */
function placeModules(configuration, bundles, graph) {
  const bundleOf = new Map();
  for (const [bundle, files] of Object.entries(bundles)) {
    const reached = new Set(files.map((file) => normalizePath(resolve(file))));
    for (const id of reached) {
      if (bundleOf.has(id)) continue;
      const module = graph.getModuleInfo(id);
      if (!module) throw new Error(`The bundle "${bundle}" names ${id}, which the app doesn't load`);
      bundleOf.set(id, `${configuration}-${bundle}`);
      for (const imported of module.importedIds) reached.add(imported);
    }
  }
  return bundleOf;
}
