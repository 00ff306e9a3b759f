import type { Entry } from "../core/registry";
import type { ScreenEntry as AppScreenEntry, Objects } from "../core/tables";

/** The generic configuration adds `screens` and `services` here, as the app's does in `core/tables.ts`. */
// biome-ignore lint/suspicious/noEmptyInterface: the configuration fills it.
export interface GenericConfiguration {}

export type Services = Objects<GenericConfiguration["services"]>;
export type ServiceKey = keyof GenericConfiguration["services"];
export type Screens = Objects<GenericConfiguration["screens"]>;
export type ScreenKey = keyof GenericConfiguration["screens"];
export type ScreenParams<K extends ScreenKey> = Parameters<Screens[K]["render"]>;

interface ScreenEntry extends Omit<AppScreenEntry, "services"> {
  services?: readonly ServiceKey[];
}

export type ScreenTable = Record<string, ScreenEntry>;
export type ServiceTable = Record<string, Entry<object>>;
