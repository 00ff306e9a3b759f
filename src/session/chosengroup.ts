import { keptWhileOpening } from "../core/life/kept";
import { fromJson, id, list } from "../core/shape";
import { platform } from "../native";

/** The group that the student has chosen among those on the device; "" before the first choice. */
export const chosenGroup = keptWhileOpening(() => platform.getPreference("chosenDbGroup"));

export function chooseGroup(nid: string): void {
  platform.setPreference("chosenDbGroup", nid);
  chosenGroup.forget();
}

/** The groups that have a database on this device, whoever it was built for; nothing before the first is noted. */
export function builtGroups(): string[] | undefined {
  return fromJson(platform.getPreference("bootstrappedDbGroups"), list(id));
}
