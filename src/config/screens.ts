import type { Entry } from "../core/registry";
import type { View } from "../core/view";
import type { ServiceKey } from "./services";

interface Screen extends Entry<View> {
  services?: readonly ServiceKey[];
}

/** The screens by key, and the services that each asks for. */
export const VIEWCONFIG = {} satisfies Record<string, Screen>;

export type ScreenKey = keyof typeof VIEWCONFIG;
export type Screens = {
  [K in ScreenKey]: InstanceType<Awaited<ReturnType<(typeof VIEWCONFIG)[K]["load"]>>>;
};
export type ScreenParams<K extends ScreenKey> = Parameters<Screens[K]["render"]>;
