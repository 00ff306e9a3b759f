import { api, isNewer, since } from "./support.js";

/** Plain words that can't be told from our own names by the data alone, and attributes in templates. */
const BY_HAND = [
  /(?<=[.?"]|<[^>]*\s)(inert|popover)\b/g,
  /\b(signal|life)\.reason\b/g,
  /\b(searchParams|URLSearchParams\(.*\))\.size\b/g,
  /\bIntl\.supportedValuesOf\b/g,
  /:has\(|:modal\b/g,
];

const members = Object.entries(api).flatMap(([owner, features]) =>
  Object.entries(features).map(([name, feature]) => ({ owner, name, feature })),
);
const older = new Set(members.filter((m) => since(m.feature) && !isNewer(m.feature)).map((m) => m.name));
// Members of newer interfaces are refused with those.
const newer = members.filter(({ owner, feature }) => isNewer(feature) && !isNewer(api[owner]));
const only = newer.map(({ name }) => name).filter((name) => !older.has(name));

const globals = Object.keys(api).filter((name) => isNewer(api[name]));
const properties = only.filter((name) => /^[a-z]+[A-Z][^_]*$/.test(name));
const events = only.filter((name) => name.endsWith("_event")).map((name) => name.replace("_event", ""));
const statics = newer
  .filter(({ name }) => name.endsWith("_static"))
  .map(({ owner, name }) => `${owner}\\.${name.replace("_static", "")}`);

const oneOf = (before, names, after) => new RegExp(`${before}(${names.join("|")})\\b${after}`, "g");
const PATTERNS = [
  oneOf("\\b", globals, "(?=\\(|\\.\\w)"),
  oneOf("(?<=\\.)", properties, "(?!\\?\\.\\()"),
  oneOf('(?<=@|\\.on|(Listener|listen)\\([^"]*")', events, ""),
  oneOf("\\b", statics, "(?!\\?\\.\\()"),
  ...BY_HAND,
];

const COMMENT = /^\s*(\/\/|\/?\*)/;
const EXCUSE = /^\s*\/\/ Old phones: \S/;

/** The compiler knows the age of the language's features, but not of the browser's. This goes by their names. */
export function newerInScript(source) {
  return source.split("\n").flatMap((line, index, lines) => {
    if (COMMENT.test(line) || EXCUSE.test(lines[index - 1] ?? "")) return [];
    const names = PATTERNS.flatMap((pattern) => line.match(pattern) ?? []);
    return names.map((name) => ({ name, place: `line ${index + 1}` }));
  });
}
