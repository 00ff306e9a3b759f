import { PROFILE_BG_COLOR_MAP } from "../../config/constants";
import { platform } from "../../native";
import { storedProducts } from "../../services/account/products";
import { OBJECT_USER_DATA, OBJECT_USER_ID } from "../../session/session";
import { CONTENT_WATCH_HOURS } from "./product";

// What screens show of the signed-in student. "" stands for what isn't known.

export function getUserFullName(): string {
  const { firstname, lastname } = OBJECT_USER_DATA ?? {};
  return firstname ? `${firstname} ${lastname ?? ""}`.trim() : "";
}

/** The colour of the student's initial; none for letters of other scripts. */
export function setProfileBackgroundColor(selector: string): void {
  const initial = getUserFullName().charAt(0).toUpperCase();
  const element = document.querySelector<HTMLElement>(selector);
  if (element) element.style.backgroundColor = PROFILE_BG_COLOR_MAP[initial] ?? "";
}

/** The day until which the student's course is valid, as "2027-03-31". */
export function getProductExpiry(): string {
  const products = storedProducts();
  const courses = products.filter(({ type }) => type && type !== "test_collection");
  const [latest = ""] = courses
    .map(({ expiry = "" }) => expiry)
    .sort()
    .reverse();
  return latest.slice(0, 10);
}

/** The share of the allowed hours that the student has watched, as "45%". */
export function getWatchedHours(): string {
  if (!CONTENT_WATCH_HOURS) return "";
  const watched = platform.getTotalVideoWatchedDuration(OBJECT_USER_ID) / 3600;
  return `${Math.min(100, Math.round((watched / Number(CONTENT_WATCH_HOURS)) * 100))}%`;
}
