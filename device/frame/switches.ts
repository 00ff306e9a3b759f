import { parse, stringify } from "../../src/native/json";

const KEY = "device/switches";

/** The settings that were changed in the frame, for every page that it shows. */
export const readSwitches = () =>
  parse<Record<string, boolean | string>>(localStorage.getItem(KEY) ?? "") ?? {};

export function setSwitch(name: string, value: boolean | string) {
  localStorage.setItem(KEY, stringify({ ...readSwitches(), [name]: value }));
}

export const clearSwitches = () => localStorage.removeItem(KEY);
