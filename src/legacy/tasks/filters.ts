import { STATUS, type Task } from "../../generic/services/tasks";

interface Filter {
  caption: string;
  /** The filter's name in the panel, which offers only those that have one. */
  label?: string;
  status?: string;
  days?: number;
}

export const FILTERS: Record<string, Filter> = {
  "all-tasks": { caption: "All Tasks", label: "All" },
  "completed-tasks": { caption: "Completed Tasks", label: "Completed tasks", status: STATUS.completed },
  "expired-tasks": { caption: "Expired Tasks", label: "Expired tasks", status: STATUS.expired },
  "pending-tasks": { caption: "Pending Tasks", label: "Pending tasks", status: STATUS.pending },
  "upcoming-tasks": { caption: "Upcoming Tasks", label: "Upcoming tasks", status: STATUS.upcoming },
  "today-tasks": { caption: "Today Tasks", days: 0 },
  "twodays-tasks": { caption: "Next 2 days tasks", days: 2 },
  "fivedays-tasks": { caption: "Next 5 days tasks", days: 5 },
  "sevendays-tasks": { caption: "Next 7 days tasks", days: 7 },
  "fifteendays-tasks": { caption: "Next 15 days tasks", days: 15 },
};

const DAY = 24 * 3600 * 1000;

export const isUnexpired = ({ task_status }: Pick<Task, "task_status">) => task_status !== STATUS.expired;

/** The tasks due from today to the day that many ahead. Whole days count, so the time of day never matters. */
export function FilteronEndDate<T extends Pick<Task, "task_status" | "enddate">>(
  days: number,
  tasks: readonly T[],
  now = Date.now(),
): T[] {
  const first = new Date(now).setHours(0, 0, 0, 0);
  const last = new Date(now + days * DAY).setHours(0, 0, 0, 0);
  return tasks.filter(isUnexpired).filter(({ enddate }) => {
    const [day, month, year] = enddate.split("/").map(Number);
    const due = new Date(year, month - 1, day).getTime();
    return due >= first && due <= last;
  });
}
