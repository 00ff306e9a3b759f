import type { Client } from "./client";
import type { Device } from "./device";
import type { Files } from "./files";
import type { History } from "./history";
import type { Peers } from "./peers";
import type { Portal } from "./portal";
import type { Preferences } from "./preferences";
import type { Session } from "./session";
import type { Store } from "./store";
import type { Tests } from "./tests";

export interface Platform extends Store, Preferences, Portal, Files, History, Tests, Device, Session, Peers {}

declare global {
  interface Window {
    Platform?: Platform;
    Client?: Client;
    SETTINGS?: Record<string, unknown>;
    /** Put there by newer versions of the app. */
    getAndroidVersion?(): string;
  }
}

export const platform = bridge<Platform>("Platform");
export const client = bridge<Client>("Client");

/** The settings that a deployment gives in `config/settings.js`. */
export function deploymentSettings(): Record<string, unknown> {
  return window.SETTINGS ?? {};
}

/** Counts as new when the app doesn't tell. */
export function getAndroidVersion(): number {
  return Number.parseFloat(window.getAndroidVersion?.() ?? "Infinity");
}

/** Looks for the object on `window` at each use. Its operations work only when called on the object itself. */
function bridge<T extends object>(name: "Platform" | "Client"): T {
  return new Proxy({} as T, {
    get(_, operation) {
      const object = window[name];
      const value = object && Reflect.get(object, operation);
      return typeof value === "function" ? value.bind(object) : value;
    },
  });
}
