import type { ReplyEnvelope } from "../../src/native";
import { type Json, parse } from "../../src/native/json";

type Fields = Partial<Record<string, string>>;

export interface Request {
  query: Fields;
  body: Fields;
}

export type Reply = [status: number, data?: unknown];

/** The portal's answers by path. */
export type Routes = Record<string, (request: Request) => Reply>;

/** The institute's portal, living in the page. It answers at once and keeps its own state. */
export class Portal {
  readonly #routes: Routes;
  readonly #forced = new Map<string, number>();

  constructor(routes: Routes) {
    this.#routes = routes;
  }

  /** Makes a path answer with that status and no data; without a status it works again. */
  force(path: string, status?: number) {
    if (status === undefined) this.#forced.delete(path);
    else this.#forced.set(path, status);
  }

  clear() {
    this.#forced.clear();
  }

  answer(url: string, body: Json<Fields> = ""): ReplyEnvelope {
    const { pathname, searchParams } = new URL(url, location.href);
    const forced = this.#forced.get(pathname);
    const route = this.#routes[pathname];
    const request = { query: Object.fromEntries(searchParams), body: parse<Fields>(decode(body)) ?? {} };
    const [status, data = ""] = forced ? [forced] : route ? route(request) : [404];
    return { status, data: typeof data === "string" ? data : JSON.stringify(data) };
  }
}

/** Bodies cross URI-encoded, a few as plain JSON. */
function decode(body: string) {
  return body.startsWith("%") ? decodeURIComponent(body) : body;
}
