import { posix } from "node:path";
import { parseSync, Visitor } from "vite";

/** Who imports a module whole may use any of its names. */
const ALL = "*";

/** @typedef {"code" | "spare" | "test"} Kind */

/**
 * Tells of each export that no other file uses, and of each spare one that the app does use. A test is no use, unless
 * the export's own file uses it too: then the test looks at a part of something larger.
 * @param {Map<string, string>} sources the files by their paths
 * @param {(file: string) => Kind} kindOf
 * @param {Record<string, string>} twins by the originals whose place they take: who uses one uses both
 */
export function findUnused(sources, kindOf, twins = {}) {
  const modules = new Map([...sources].map(([file, source]) => [file, readModule(file, source)]));
  /** @type {Map<string, Set<Kind>>} */
  const users = new Map();
  const usersOf = (file, name) => users.get(`${file} ${name}`) ?? new Set();

  const use = (path, name, kind) => {
    const file = [path, `${path}.ts`, `${path}/index.ts`, path.replace(/\.js$/, ".ts")].find((at) =>
      sources.has(at),
    );
    if (!file || usersOf(file, name).has(kind)) return;
    users.set(`${file} ${name}`, usersOf(file, name).add(kind));
    for (const further of modules.get(file).handsOn) use(further, name, kind);
    if (twins[path]) use(twins[path], name, kind);
  };
  for (const [file, { imports }] of modules) {
    for (const { path, name } of imports) use(path, name, kindOf(file));
  }

  const found = [];
  for (const [file, { exports, mentions }] of modules) {
    for (const { name, line } of exports) {
      const by = new Set([...usersOf(file, name), ...usersOf(file, ALL)]);
      const isUsed = by.has("code") || by.has("spare") || (by.has("test") && mentions.get(name) > 1);
      const isRight = { code: isUsed, spare: !by.has("code"), test: by.size > 0 }[kindOf(file)];
      if (!isRight) found.push(`${file}:${line} ${name}`);
    }
  }
  return found;
}

function readModule(file, source) {
  const { program, module } = parseSync(file, source, { preserveParens: false });
  const near = (request) => posix.join(posix.dirname(file), request);
  const imports = [];
  const add = (request, ...names) => {
    if (request?.startsWith(".")) imports.push(...names.map((name) => ({ path: near(request), name })));
  };
  const exports = [];
  const handsOn = [];

  for (const { moduleRequest, entries } of module.staticImports) {
    for (const { importName } of entries) add(moduleRequest.value, nameOf(importName));
  }
  for (const { start, entries } of module.staticExports) {
    const line = source.slice(0, start).split("\n").length;
    for (const { moduleRequest, importName, exportName } of entries) {
      if (importName.kind === "AllButDefault") handsOn.push(near(moduleRequest.value));
      else {
        exports.push({ name: nameOf(exportName), line });
        add(moduleRequest?.value, nameOf(importName));
      }
    }
  }

  /** @type {Map<string, number>} */
  const mentions = new Map();
  const read = new Set();
  /** The names are those of a module that is loaded there and then, if the node is one. */
  const addNames = (node, names) => {
    if (node?.type !== "AwaitExpression" || node.argument.type !== "ImportExpression") return;
    read.add(node.argument);
    add(node.argument.source.value, ...names);
  };
  new Visitor({
    Identifier: ({ name }) => mentions.set(name, (mentions.get(name) ?? 0) + 1),
    // (await import("./x")).name
    MemberExpression: ({ object, property }) => addNames(object, [property.name]),
    // const { name } = await import("./x")
    VariableDeclarator({ id, init }) {
      const names = id.type === "ObjectPattern" ? id.properties.map(({ key }) => key?.name ?? ALL) : [ALL];
      addNames(init, names);
    },
    ImportExpression(node) {
      if (!read.has(node)) add(node.source.value, ALL);
    },
    // declare module "./x" { interface Name … }
    TSModuleDeclaration: ({ id, body }) =>
      id.type === "Literal" && add(id.value, ...body.body.map((part) => part.id?.name)),
    TSImportType: ({ source, qualifier }) => add(source.value, qualifier?.name ?? ALL),
  }).visit(program);
  return { imports, exports, handsOn, mentions };
}

const nameOf = ({ kind, name }) => name ?? (kind === "Default" ? "default" : ALL);
