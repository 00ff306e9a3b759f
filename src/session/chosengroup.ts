import { keptWhileOpening } from "../core/life/kept";
import { platform } from "../native";

/** The group that the student has chosen among those on the device; "" before the first choice. */
export const chosenGroup = keptWhileOpening(() => platform.getPreference("chosenDbGroup"));

export function chooseGroup(nid: string): void {
  platform.setPreference("chosenDbGroup", nid);
  chosenGroup.forget();
}
