import { CONTROLLER } from "../controller";

/** Screens that only some builds add to their table. */
type OptionalScreen = "TestSeriesSelection" | "Ecell" | "Game";

const controller = CONTROLLER as unknown as {
  hasView(key: string): boolean;
  loadView(key: string, params?: object): void;
};

/** False when this build lacks the screen. */
export function openOptional(key: OptionalScreen, params?: object): boolean {
  const isThere = controller.hasView(key);
  if (isThere) controller.loadView(key, params);
  return isThere;
}
