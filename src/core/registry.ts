import { guardClass } from "./guardclass";

export type Constructor<T> = new () => T;

/** How a class is loaded, and the services that must be there before it is constructed. */
export interface Entry<T extends object> {
  load: () => Promise<Constructor<T>>;
  services?: readonly string[];
}

export type Table<T extends object> = Record<string, Entry<T>>;

/** The app's files lie on the device: a module that has not arrived by then will not arrive. */
export const patience = { milliseconds: 25_000 };

/** The classes of a table, loaded when first asked for, and the one kept object of each. */
export class Registry<T extends object> {
  readonly #classes = new Map<string, Constructor<T>>();
  readonly #kept = new Map<string, T>();

  constructor(readonly table: Table<T>) {}

  async load(key: string): Promise<Constructor<T>> {
    const loaded = this.#classes.get(key);
    if (loaded) return loaded;
    const entry = this.table[key];
    if (!entry) throw new Error(`${key} is not in the table`);
    const Class = guardClass(await withinTime(entry.load(), key));
    this.#classes.set(key, Class);
    return Class;
  }

  /** The kept object; its class must have been loaded, so the table of the asking screen must name it. */
  get(key: string): T {
    const kept = this.#kept.get(key);
    if (kept) return kept;
    const Class = this.#classes.get(key);
    if (!Class) throw new Error(`${key} is not loaded`);
    const object = new Class();
    this.#kept.set(key, object);
    return object;
  }

  /** The keys, and all that their entries need in turn. */
  withNeeds(keys: readonly string[], found = new Set<string>()): Set<string> {
    for (const key of keys) {
      if (found.has(key)) continue;
      found.add(key);
      this.withNeeds(this.table[key]?.services ?? [], found);
    }
    return found;
  }
}

function withinTime<T>(loading: Promise<T>, key: string): Promise<T> {
  return new Promise((resolve, reject) => {
    const timer = setTimeout(() => reject(new Error(`${key} did not load in time`)), patience.milliseconds);
    loading.then(resolve, reject).finally(() => clearTimeout(timer));
  });
}
