import type { StoreProduct, Version } from "../../../services/store/records";
import { validtill } from "./product";

export const VERSIONS = { tablet: "TABLET", pc: "CHIP", online: "ONLINE" } as const;
export type VersionKey = keyof typeof VERSIONS;
export const VERSION_KEYS = Object.keys(VERSIONS) as VersionKey[];

export const versionPicture = (key: VersionKey, isChosen = false) =>
  `../images/${isChosen ? "white" : "black"}-${key}.png`;

/** A version without a plan of its own is sold under that of its course. */
export function versionOf(course: StoreProduct, key: VersionKey): Version | undefined {
  const version = course[key];
  return version && { ...version, subscription_type: version.subscription_type || course.subscription_type };
}

/** A full course is valid up to a date, a crash course for a time. */
export function validityOf(version: Version | undefined, isCrash: boolean): string {
  if (!version) return "";
  const { plan_duration, valid_upto } = version;
  if (!isCrash || plan_duration === "") return validtill(valid_upto);
  return plan_duration === undefined ? "" : validDate(plan_duration);
}

export function targetYearOf(version: Version | undefined): string {
  const end = version?.valid_upto;
  return typeof end === "number" ? String(new Date(end * 1000).getFullYear()) : "";
}

function validDate(duration: string): string {
  const all = Number.parseInt(duration, 10);
  if (Number.isNaN(all)) return duration;
  const [months, days] = [Math.floor(all / 30), all % 30];
  if (!days) return `${months} months`;
  return months ? `${months} months ${days} days` : `${days} days`;
}

/** The sales team knows a tablet as a chip, and a crash course only online. */
export function leadVersion(chosen: VersionKey, isCrash: boolean): VersionKey {
  if (isCrash) return "online";
  return chosen === "tablet" ? "pc" : chosen;
}
