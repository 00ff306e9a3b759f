import { settings } from "../../config/settings";
import type { BootstrapStatus } from "../../native";
import type { Group, Product } from "../../services/catalogue/records";

/** The groups that the products cover, in their order. */
export function getUserGroups(products: Product[]): string[] {
  return [...new Set(products.flatMap(({ groups }) => groups))];
}

/** The one group whose content a sign-in brings, of those that the student was in before; nothing means all. */
export function preferredGroup(owned: string[], earlier: string[]): string | undefined {
  return [...earlier, settings.PRIOIRITY_GROUPS_NID].find((nid) => owned.includes(nid));
}

/** The class in which a student begins goes first: Class XI before Class XII, and the priority group before all. */
export function orderGroups(groups: Group[]): Group[] {
  const ordered = [...groups];
  const swapFirstWith = (place: number) => {
    const [first, other] = [ordered[0], ordered[place]];
    if (first && other) [ordered[0], ordered[place]] = [other, first];
  };
  if (ordered[0]?.title.includes("Class XII")) swapFirstWith(1);
  swapFirstWith(ordered.findIndex(({ nid }) => nid === settings.PRIOIRITY_GROUPS_NID));
  return ordered;
}

/**
 * Whether a sign-in has to bring content onto the device. Not when a database that was built for somebody else
 * already holds it; a student who comes back gets it anew.
 */
export function needsContent(device: {
  status: BootstrapStatus;
  knowsStudent: boolean;
  holdsGroups: boolean;
}): boolean {
  return device.status !== "completed" || device.knowsStudent || !device.holdsGroups;
}

interface Device {
  /** The groups that have a content database on the device. */
  built: string[];
  /** The database in use holds the group. */
  isOpen: boolean;
  isOnline: boolean;
}

/** How the app comes to another group: at once, from the device, or from the portal; else it needs the network. */
export function switchStep(group: string, { built, isOpen, isOnline }: Device) {
  if (built.includes(group)) return isOpen ? "open" : "rebuild";
  return isOnline ? "fetch" : "offline";
}
