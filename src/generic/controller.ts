import { type Controller, CONTROLLER as shared } from "../core/controller";
import type { ScreenKey, ScreenParams, Screens, ServiceKey, Services } from "./tables";

/** All that takes or gives a key. */
interface Keyed {
  activeViewName: ScreenKey | undefined;
  targetViewname: ScreenKey | undefined;
  loadView<K extends ScreenKey>(key: K, ...params: ScreenParams<K>): void;
  loadChildView<K extends ScreenKey>(key: K, use: (view: Screens[K]) => void): void;
  prepareView(key: ScreenKey): void;
  getView<K extends ScreenKey>(key: K): Screens[K];
  loadServices(...keys: ServiceKey[]): Promise<void>;
  getService<K extends ServiceKey>(key: K): Services[K];
}

/** The page's one controller, with keys and parameters checked against the generic tables. */
export const CONTROLLER = shared as unknown as Omit<Controller, keyof Keyed> & Keyed;
