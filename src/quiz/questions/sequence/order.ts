import { shuffleArray } from "../../../core/lists";

export function moved<T>(items: readonly T[], from: number, to: number): T[] {
  const others = items.filter((_, place) => place !== from);
  return [...others.slice(0, to), items[from], ...others.slice(to)];
}

/** Never the right order: in a test, who rightly left it alone would have given no answer. */
export function mixed<T>(items: readonly T[]): T[] {
  const order = shuffleArray(items);
  const isUnchanged = order.every((item, place) => item === items[place]);
  return isUnchanged && items.length > 1 ? mixed(items) : order;
}
