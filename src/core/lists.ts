type Id = string | number;

export function hasId<I extends Id>(list: readonly { nid: I }[], id: I): boolean {
  return list.some(({ nid }) => nid === id);
}

export function sum(numbers: readonly number[]): number {
  return numbers.reduce((total, number) => total + number, 0);
}

/** The same items in a new list, every order as likely as the others. */
export function shuffleArray<T>(list: readonly T[]): T[] {
  return list
    .map((item) => ({ item, place: Math.random() }))
    .sort((a, b) => a.place - b.place)
    .map(({ item }) => item);
}

/** Sorts the list itself. */
export function sortByRank<T extends { rank?: unknown }>(list: T[]): T[] {
  return sortJSONArray(list, "rank");
}

/** Sorts the list itself: numbers, also as texts, then other texts, then items without a value. */
export function sortJSONArray<T>(list: T[], key: keyof T): T[] {
  return list.sort((a, b) => {
    const [groupA, valueA] = place(a[key]);
    const [groupB, valueB] = place(b[key]);
    return groupA - groupB || (valueA < valueB ? -1 : Number(valueA > valueB));
  });
}

function place(value: unknown): [group: number, value: number | string] {
  if (value === undefined || value === null || value === "") return [2, 0];
  const number = Number(value);
  return Number.isNaN(number) ? [1, String(value)] : [0, number];
}
