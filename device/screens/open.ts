import "../../src/styles/index.css";
import "../../src/configurations/app";
import { CONTROLLER } from "../../src/core/controller";
import { patience } from "../../src/core/registry";
import type { ScreenKey, ScreenParams } from "../../src/core/tables";
import type { Variables } from "../../src/core/variables";
import { preparePage, start } from "../../src/shell/start/start";
import type { StandInDevice } from "..";
import { samples } from ".";
import type { Launch } from "./sample";

/** Starts the app as its start page does, up to a student's first screen. Signed out, no screen opens. */
export async function launch(device: StandInDevice, how: Launch = {}): Promise<void> {
  window.SETTINGS = { ...window.SETTINGS, ...how.settings };
  if (how.account !== false) device.signIn(how.account);
  how.prepare?.(device);
  await (how.account === false ? preparePage() : nextScreen(start));
}

/** Resolves once a new screen is on display; the one asked for may hand over to another at once. */
export function open<K extends ScreenKey>(key: K, ...params: ScreenParams<K>): Promise<void> {
  return nextScreen(() => CONTROLLER.loadView(key, ...params));
}

/** Goes the way to a screen's sample. The result takes the last step. */
export async function approach(device: StandInDevice, key: ScreenKey): Promise<() => Promise<void>> {
  const way = wayTo(key).map((step) => samples[step]);
  await launch(device, {
    account: way.reduce<Launch["account"]>((before, { account }) => account ?? before, undefined),
    settings: Object.assign({}, ...way.map(({ settings }) => settings)),
    prepare() {
      for (const { prepare } of way) prepare?.(device);
    },
  });
  for (const step of wayTo(key).slice(0, -1)) {
    await openSample(step);
    // Nobody can tap through the indicator.
    await until(() => !device.isBusy, `"${step}" stays busy`);
  }
  return () => openSample(key);
}

function wayTo(key: ScreenKey): ScreenKey[] {
  const { from } = samples[key];
  return from ? [...wayTo(from), key] : [key];
}

function openSample(key: ScreenKey): Promise<void> {
  const { params = [], variables = {} } = samples[key];
  for (const [name, value] of Object.entries(variables))
    CONTROLLER.setVariable(name as keyof Variables, value as never);
  return open(key, ...(params as ScreenParams<ScreenKey>));
}

async function nextScreen(cause: () => unknown): Promise<void> {
  const { activeView, activeViewName } = CONTROLLER;
  await cause();
  await until(() => CONTROLLER.activeView !== activeView, `No screen followed on "${activeViewName}"`);
}

/** Waits for longer than the app itself, which has its own word for a screen that doesn't load. */
async function until(holds: () => boolean, complaint: string): Promise<void> {
  // A test may stop the date.
  const deadline = performance.now() + 2 * patience.milliseconds;
  while (!holds()) {
    if (performance.now() > deadline) throw new Error(complaint);
    await new Promise((resolve) => setTimeout(resolve, 5));
  }
}
