/** Lists and counts of the catalogue, kept until the content changes: each costs a call to the native side. */
const kept = new Map<string, unknown>();

/** The kept answer, else a new one. An empty list is not kept, since its content may still be on the way. */
export function cached<T>(key: string, find: () => T): T {
  if (kept.has(key)) return kept.get(key) as T;
  const found = find();
  if (!Array.isArray(found) || found.length) kept.set(key, found);
  return found;
}

export function resetAllCachedConstants(): void {
  kept.clear();
}
