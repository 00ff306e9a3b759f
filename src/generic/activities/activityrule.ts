import { type Activity, STATUS } from "../services/tasks";

/** What a tap does, by the portal's word for the kind. */
export const ACTIONS: Partial<Record<string, string>> = {
  "watch video": "Watch Content",
  assignment: "Take Assignment",
  "take assessment": "Take assessment",
};

type Standing = Pick<Activity, "task_type" | "status" | "end_timestamp">;

/** What is still to come counts as not submitted; what has expired shows only among all. */
export function getDataBasedOnFilter<T extends Standing>(activities: readonly T[], filter: string): T[] {
  const wanted = filter === STATUS.pending ? [filter, STATUS.upcoming] : [filter];
  return activities.filter(({ status }) => !filter || wanted.includes(status));
}

export function statusText({ task_type, status }: Standing, client: string): string {
  const [pending, expired] = client === "Varlume" ? ["Due", "Past Due"] : ["Pending", "Expired"];
  const open = task_type === "assignment" ? ["Not Submitted", "Submitted"] : [pending, "Completed"];
  return [...open, expired, "Upcoming"][Number(status)] ?? "";
}

/** An assignment may be handed in late for as long as the portal allows it. `now` is in Unix seconds. */
export function hasEnded({ task_type, status, end_timestamp }: Standing, now: number): boolean {
  return status === STATUS.expired || (task_type !== "assignment" && !!end_timestamp && end_timestamp < now);
}
