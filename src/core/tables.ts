import type { Entry } from "./registry";
import type { View } from "./view";

/**
 * The tables of the configuration that is compiled, which adds `screens` and `services` here. So the floors below
 * it get their keys and parameters checked without knowing a screen.
 */
// biome-ignore lint/suspicious/noEmptyInterface: a configuration fills it.
export interface Configuration {}

export type Objects<T extends ServiceTable> = {
  [K in keyof T]: InstanceType<Awaited<ReturnType<T[K]["load"]>>>;
};

export type Services = Objects<Configuration["services"]>;
export type ServiceKey = keyof Configuration["services"];
export type Screens = Objects<Configuration["screens"]>;
export type ScreenKey = keyof Configuration["screens"];
export type ScreenParams<K extends ScreenKey> = Parameters<Screens[K]["render"]>;

export interface ScreenEntry extends Entry<View> {
  services?: readonly ServiceKey[];
  /** Opens for anybody. Every other screen needs a signed-in student. */
  withoutSignin?: true;
}

/** Screens by key, and the services that each asks for. */
export type ScreenTable = Record<string, ScreenEntry>;
/** Data services by key. `services` names those that a service asks for in turn. */
export type ServiceTable = Record<string, Entry<object>>;
