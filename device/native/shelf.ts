/** Named texts that outlive the page: each change is written at once, one entry at a time. */
export class Shelf extends Map<string, string> {
  readonly #prefix: string;
  readonly #storage?: Storage;

  /** Without a storage the shelf lives only as long as the page. */
  constructor(name: string, storage?: Storage) {
    super();
    this.#prefix = `device/${name}/`;
    this.#storage = storage;
    for (const [key, text] of Object.entries(storage ?? {})) {
      if (key.startsWith(this.#prefix)) super.set(key.slice(this.#prefix.length), text);
    }
  }

  override set(key: string, text: string) {
    this.#storage?.setItem(this.#prefix + key, text);
    return super.set(key, text);
  }

  override delete(key: string) {
    this.#storage?.removeItem(this.#prefix + key);
    return super.delete(key);
  }

  override clear() {
    for (const key of [...this.keys()]) this.delete(key);
  }
}
