// For a build's own screens. Nothing of ours calls them.

/** Finds by text: "12" equals 12. Gives null when there is none. */
export function findIndexByKeyValue<T>(
  list: readonly T[],
  key: keyof T,
  value: string | number,
): number | null {
  const index = list.findIndex((item) => String(item[key]) === String(value));
  return index < 0 ? null : index;
}

export function getObjectById<T, K extends keyof T>(list: readonly T[], id: T[K], key: K): T | undefined {
  return list.find((item) => item[key] === id);
}

export function hasResourceId(list: readonly { resourceid: string }[], id: string): boolean {
  return list.some(({ resourceid }) => resourceid === id);
}
