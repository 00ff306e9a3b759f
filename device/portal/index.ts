import type { ReplyEnvelope } from "../../src/native";
import { type Json, parse } from "../../src/native/json";
import { Shelf } from "../native/shelf";
import { Accounts, accountRoutes } from "./accounts";
import { type Area, decode, type Fields, type Reply, type Routes, type Surroundings } from "./routes";

/** All but the ways into an account, and what anybody may ask. */
const NEEDS_SESSION = /^\/api\/(?!log|isuserexist|createuser|generate|validate|forgot|send|gettime)/;

const AREAS = import.meta.glob<Area>(["./areas/*.ts", "!**/*.test.ts"], { eager: true, import: "routes" });

type Outside = Pick<Surroundings, "now" | "sendText">;

/** The institute's portal, living in the page. It answers at once and keeps its own state. */
export class Portal {
  readonly accounts: Accounts;
  readonly #outside: Outside;
  readonly #areas: Record<string, Area>;
  readonly #shelf: Shelf;
  readonly #forced: Shelf;
  readonly #delays: Shelf;
  #routes: Routes = {};

  constructor(outside: Outside, storage?: Storage, areas = AREAS) {
    this.accounts = new Accounts(storage);
    this.#outside = outside;
    this.#areas = areas;
    this.#shelf = new Shelf("portal", storage);
    this.#forced = new Shelf("forced", storage);
    this.#delays = new Shelf("delays", storage);
    this.#openAreas();
  }

  clear() {
    this.accounts.clear();
    this.#forced.clear();
    this.#delays.clear();
    this.#shelf.clear();
    this.#openAreas();
  }

  /** Makes a path answer with that status and no data; without a status it works again. */
  force(path: string, status?: number) {
    if (status === undefined) this.#forced.delete(path);
    else this.#forced.set(path, String(status));
  }

  /** Makes a path answer so many milliseconds later, or with `Infinity` never; without a time at once again. */
  delay(path: string, milliseconds?: number) {
    if (milliseconds === undefined) this.#delays.delete(path);
    else this.#delays.set(path, String(milliseconds));
  }

  delayOf(url: string): number {
    return Number(this.#delays.get(new URL(url, location.href).pathname) ?? 0);
  }

  /** Lets the session run out, as it does after a while: only the ways in are left, until somebody signs in again. */
  endSession() {
    this.#shelf.set("ended", "true");
  }

  /** The host does not count: the paths of the portal and of the other servers differ. */
  answer(url: string, body: Json<Fields> = ""): ReplyEnvelope {
    const { pathname, searchParams } = new URL(url, location.href);
    const forced = this.#forced.get(pathname);
    const isRefused = this.#shelf.has("ended") && NEEDS_SESSION.test(pathname);
    const route = isRefused ? () => [403] as Reply : this.#routes[pathname];
    const request = { query: Object.fromEntries(searchParams), body: parse<Fields>(decode(body)) ?? {} };
    const [status, data = ""] = forced ? [Number(forced)] : route ? route(request) : [404];
    if (status === 200 && pathname.startsWith("/api/login/")) this.#shelf.delete("ended");
    return { status, data: typeof data === "string" ? data : JSON.stringify(data) };
  }

  #openAreas() {
    this.#routes = accountRoutes(this.accounts, this.#outside.now, this.#outside.sendText);
    for (const [name, area] of Object.entries(this.#areas)) {
      const kept = new Map<string, object>();
      const keep = <T extends object>(first: T): T => {
        const key = `${name}/${kept.size}`;
        const data = JSON.parse(this.#shelf.get(key) ?? JSON.stringify(first));
        kept.set(key, data);
        return data;
      };
      for (const [path, route] of Object.entries(area({ ...this.#outside, accounts: this.accounts, keep }))) {
        if (path in this.#routes) throw new Error(`${name} answers ${path}, as another area does`);
        this.#routes[path] = (request) => {
          const reply = route(request);
          for (const [key, data] of kept) this.#shelf.set(key, JSON.stringify(data));
          return reply;
        };
      }
    }
  }
}
