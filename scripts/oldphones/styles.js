import { transform } from "lightningcss";
import postcss from "postcss";
import { css, isNewer, OLDEST_CHROME } from "./support.js";

const NEWER_UNIT = /(?<=\d)([dsl]v(h|w|i|b|min|max)|cq(h|w|i|b|min|max)|vi|vb|r?lh|r?cap|r?ic|rex|rch)\b/g;
const NEWER_SELECTOR_FORM = /:nth-(last-)?child\([^)]* of /g;

const FUNCTIONS = { ...css.types, ...css.types.color, ...css.types["easing-function"] };
const all = (text, pattern) => text.match(pattern) ?? [];

/** What is still too new in a style sheet after the build has lowered and prefixed it. */
export function newerInStyles(source) {
  const targets = { chrome: OLDEST_CHROME << 16 };
  const { code } = transform({ filename: "", code: Buffer.from(source), targets });
  const found = [];
  postcss.parse(code.toString()).walk((node) => {
    if (isAskedFor(node)) return;
    const place = (node.type === "decl" ? node.parent : node).selector ?? "";
    for (const name of newerIn(node)) found.push({ name, place });
  });
  return found;
}

function newerIn(node) {
  if (node.type === "atrule") return newerInAtRule(node);
  if (node.type === "rule") return newerInSelector(node.selector);
  return node.type === "decl" && !hasFallback(node) ? newerInDeclaration(node) : [];
}

function newerInAtRule({ name, params }) {
  if (isNewer(css["at-rules"][name])) return [`@${name}`];
  // What the build makes of "width > 600px". An old phone knows "not" only before a kind of medium.
  return name === "media" ? all(params, /\bnot \(/g) : [];
}

function newerInSelector(selector) {
  const pseudos = all(selector, /:[a-z-]+/g).filter((name) => isNewer(css.selectors[name.slice(1)]));
  return [...pseudos, ...all(selector, NEWER_SELECTOR_FORM)];
}

function newerInDeclaration({ prop, value }) {
  const property = css.properties[prop];
  if (isNewer(property)) return [prop];
  const bare = value.replace(/"[^"]*"|url\([^)]*\)|--[\w-]+/g, "");
  const keywords = all(bare, /[a-z][a-z-]+/g).filter((word) => isNewer(property?.[word]));
  const functions = all(bare, /[a-z][a-z\d-]+(?=\()/g).filter((name) => isNewer(FUNCTIONS[name]));
  return [...keywords.map((word) => `${prop}: ${word}`), ...functions, ...all(bare, NEWER_UNIT)];
}

function hasFallback({ prop, value, parent }) {
  if (parent.some((other) => other.prop === `-webkit-${prop}`)) return true;
  // A value with a variable is not dropped when it is read: it wins, and fails later.
  if (prop.startsWith("--") || /\b(var|env)\(/.test(value)) return false;
  return parent.some((other) => other.prop === prop && !newerInDeclaration(other).length);
}

function isAskedFor({ parent }) {
  return parent !== undefined && (parent.name === "supports" || isAskedFor(parent));
}
