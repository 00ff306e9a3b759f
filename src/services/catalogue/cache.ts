import { platform } from "../../native";

/** Lists and counts of the catalogue, kept until the content changes: each costs a call to the native side. */
const kept = new Map<string, unknown>();

let isSyncing = false;

/** The kept answer, else a new one. An empty list is not kept, since its content may still be on the way. */
export function cached<T>(key: string, find: () => T): T {
  if (isSyncing) {
    kept.clear();
    isSyncing = platform.isDataSyncHappening() === "1";
  }
  if (kept.has(key)) return kept.get(key) as T;
  const found = find();
  if (!Array.isArray(found) || found.length) kept.set(key, found);
  return found;
}

export function resetAllCachedConstants(): void {
  kept.clear();
}

// The native side brings new content, and doesn't tell when it is done. So until then nothing is kept.

export function syncContent(): void {
  platform.startBackGroundJOB(true);
  isSyncing = true;
}

/** What the student asks for by name. */
export function updateContent(): void {
  platform.updateContent();
  isSyncing = true;
}
