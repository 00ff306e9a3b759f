import { posix } from "node:path";
import { parseSync, Visitor } from "vite";

/**
 * Tells of each import that leads up the list, is banned, or closes a circle. Those of types count, and so do those
 * at run time.
 * @param {Map<string, string>} sources the files by their paths
 * @param {string[]} folders from below
 * @param {{ from: RegExp, to: RegExp, why: string }[]} bans
 */
export function findBreaches(sources, folders, bans = []) {
  const found = [];
  /** @type {Map<string, string[]>} */
  const neighbours = new Map();
  for (const [file, source] of sources) {
    const home = folderOf(file, folders);
    if (!home) found.push(`${file}: its folder isn't in the list`);
    neighbours.set(file, []);
    for (const { path, line } of importsOf(file, source)) {
      const target = [path, `${path}.ts`, `${path}/index.ts`].find((name) => sources.has(name)) ?? path;
      const folder = folderOf(target, folders);
      const ban = bans.find(({ from, to }) => from.test(file) && to.test(target));
      const refuse = (why) => found.push(`${file}:${line} imports ${target}: ${why}`);
      if (ban) refuse(ban.why);
      else if (!folder) refuse("its folder isn't in the list");
      else if (folder === home) neighbours.get(file).push(target);
      else if (folders.indexOf(folder) > folders.indexOf(home)) refuse(`${folder} is above ${home}`);
    }
  }
  return [...found, ...findCircles(neighbours).map((files) => `A circle: ${files.join(" → ")}`)];
}

/** The innermost of the folders that the file lies in. */
function folderOf(file, folders) {
  let folder = posix.dirname(file);
  while (folder !== "." && !folders.includes(folder)) folder = posix.dirname(folder);
  return folder === "." ? undefined : folder;
}

function importsOf(file, source) {
  const imports = [];
  const add = ({ source: name }) => {
    if (!name?.value?.startsWith(".")) return;
    const line = source.slice(0, name.start).split("\n").length;
    imports.push({ path: posix.join(posix.dirname(file), name.value), line });
  };
  new Visitor({
    ImportDeclaration: add,
    ExportNamedDeclaration: add,
    ExportAllDeclaration: add,
    ImportExpression: add,
    TSImportType: add,
  }).visit(parseSync(file, source).program);
  return imports;
}

/** Finds at least one circle wherever there are any. */
function findCircles(graph) {
  const seen = new Set();
  const circles = [];
  const visit = (file, trail) => {
    if (trail.includes(file)) circles.push([...trail.slice(trail.indexOf(file)), file]);
    if (seen.has(file)) return;
    seen.add(file);
    for (const next of graph.get(file) ?? []) visit(next, [...trail, file]);
  };
  for (const file of graph.keys()) visit(file, []);
  return circles;
}
