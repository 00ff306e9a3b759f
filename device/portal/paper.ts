import paper from "../../docs/portal.md?raw";
import { type Json, parse } from "../../src/native/json";
import { decode, type Fields } from "./routes";

export type Method = "GET" | "POST";

/** A line of the table of paths: the method, the path, and the cells with the fields of query and body. */
const LINE = /^\| `(GET|POST) ([^`]+)` *\|([^|]*)\|([^|]*)\|/gm;

const told = Array.from(paper.matchAll(LINE), ([, method, path, query = "", body = ""]) => ({
  method,
  path,
  query,
  body,
}));

/**
 * Logs where a request's method or one of its fields isn't what the paper for the portal's developer tells, so that
 * every test on the stand-in compares the two.
 */
export function compareWithPaper(method: Method, url: string, body: Json<Fields> = ""): void {
  const { pathname, searchParams } = new URL(url, location.href);
  const line = told.find(({ path }) => path === pathname);
  if (!line) return;
  const sent = parse<object>(decode(body)) ?? {};
  const fields = [...missing(searchParams.keys(), line.query), ...missing(keysOf(sent), line.body)];
  const strange = method === line.method ? fields : [`the method ${method}`];
  if (strange.length) console.error(`docs/portal.md doesn't tell of ${strange.join(", ")} for ${pathname}`);
}

const keysOf = (sent: object) => Object.keys(Array.isArray(sent) ? (sent[0] ?? {}) : sent);

/** A cell names its fields, shows them in an example, or links to the file that has them. */
const missing = (fields: Iterable<string>, cell: string) =>
  cell.includes("](") ? [] : [...fields].filter((field) => !new RegExp(`[\`"]${field}[\`"]`).test(cell));
