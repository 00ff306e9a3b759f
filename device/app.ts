import { afterEach, expect } from "vitest";
import { CONTROLLER } from "../src/core/controller";
import { closeDialog } from "../src/core/dialogs";
import type { ScreenKey } from "../src/core/tables";
import type { Variables } from "../src/core/variables";
import { resetAllCachedConstants } from "../src/services/catalogue/cache";
import { visits } from "../src/shell/places/visits";
import { turnScreen } from "./native/page";
import { approach, launch } from "./screens/open";
import type { Launch } from "./screens/sample";
import { device } from "./test";

// The whole app for a test. A page starts only once, so after each test this takes back what it left behind.

export { open } from "./screens/open";

/** Starts the app with student@example.com signed in, and resolves on the first screen. */
export const startApp = (how?: Launch) => launch(device, how);

/** Starts the app and opens the screen as its sample says. */
export const showScreen = async (key: ScreenKey) => (await approach(device, key))();

export const isOpen = (key: ScreenKey) => expect.poll(() => CONTROLLER.activeViewName).toBe(key);

/** The areas' page-long state, each object with a copy of how it begins. */
const states = Object.values(import.meta.glob<Record<string, object>>("../src/**/*state.ts", { eager: true }))
  .flatMap(Object.entries)
  .filter(([name, state]) => name.endsWith("State") && typeof state === "object")
  .map(([, state]) => ({ state, first: window.structuredClone(state) }));

const usedVariables = new Set<keyof Variables>();
const setVariable = CONTROLLER.setVariable.bind(CONTROLLER);
CONTROLLER.setVariable = (name, value) => {
  usedVariables.add(name);
  setVariable(name, value);
};

afterEach(() => {
  CONTROLLER.activeView?.end();
  CONTROLLER.activeView = undefined;
  CONTROLLER.activeViewName = undefined;
  closeDialog();
  resetAllCachedConstants();
  CONTROLLER.origin = { from: "AllSubjects" };
  for (const name of usedVariables) setVariable(name, undefined as never);
  for (const { state, first } of states) Object.assign(state, window.structuredClone(first));
  visits.HISTORY = [];
  window.SETTINGS = {};
  turnScreen("portrait");
});
