import { sum } from "../../core/lists";
/** How many resources a student has seen, of how many. */
export interface Seen {
  seen: number;
  total: number;
}

/** What has been seen, in per cent and at most 100: the history may hold resources that have gone since. */
export function seenShare({ seen, total }: Seen): number {
  return seen ? Math.min(100, Math.round((100 * seen) / total)) : 0;
}

export function sumSeen(parts: readonly Seen[]): Seen {
  const total = sum(parts.map(({ total }) => total));
  return { seen: Math.min(total, sum(parts.map(({ seen }) => seen))), total };
}

/** The average from 0 to 100, although wrong answers may cost marks. */
export function averageScore(scores: readonly number[]): number {
  return scores.length ? Math.max(0, Math.min(100, Math.round(sum(scores) / scores.length))) : 0;
}
