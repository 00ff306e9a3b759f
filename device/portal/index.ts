import type { ReplyEnvelope } from "../../src/native";
import { type Json, parse } from "../../src/native/json";
import { Accounts, accountRoutes } from "./accounts";
import { contentRoutes } from "./content";
import type { Fields } from "./routes";
import { staticFiles } from "./static";
import { testRoutes } from "./tests";

interface Surroundings {
  /** Milliseconds on the portal's clock. */
  now(): number;
  /** Delivers a message to the student's phone. */
  sendText(text: string): void;
}

/** The institute's portal, living in the page. It answers at once and keeps its own state. */
export class Portal {
  readonly accounts: Accounts;
  readonly #routes;
  readonly #forced = new Map<string, number>();

  constructor({ now, sendText }: Surroundings, storage?: Storage) {
    this.accounts = new Accounts(storage);
    this.#routes = {
      ...accountRoutes(this.accounts, now, sendText),
      ...contentRoutes(this.accounts, now),
      ...testRoutes(now),
      ...staticFiles,
    };
  }

  clear() {
    this.accounts.clear();
    this.#forced.clear();
  }

  /** Makes a path answer with that status and no data; without a status it works again. */
  force(path: string, status?: number) {
    if (status === undefined) this.#forced.delete(path);
    else this.#forced.set(path, status);
  }

  /** The host does not count: the paths of the portal and of the other servers differ. */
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
