/*
 * Keeps preferences and properties as texts in two separate shelves, so one key can hold a
 * different value in each; an unset key reads as an empty text.
 */
import type { Preferences } from "../../src/native";
import { Shelf } from "./shelf";

export class PreferenceStore implements Preferences {
  readonly #preferences: Shelf;
  readonly #properties: Shelf;

  constructor(storage?: Storage) {
    this.#preferences = new Shelf("preference", storage);
    this.#properties = new Shelf("property", storage);
  }

  clear() {
    this.#preferences.clear();
    this.#properties.clear();
  }

  getPreference(key: string) {
    return this.#preferences.get(key) ?? "";
  }

  setPreference(key: string, value: string) {
    // Makes a text of whatever an untyped caller passes, so that map and storage agree.
    this.#preferences.set(key, String(value));
  }

  deletePreference(key: string) {
    this.#preferences.delete(key);
  }

  getProperty(key: string) {
    return this.#properties.get(key) ?? "";
  }

  setProperty(key: string, value: string) {
    this.#properties.set(key, String(value));
  }
}
