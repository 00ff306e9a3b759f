import { corvane_dialog_show } from "../../core/dialogs";
import { makeHttpPostCall, type Query, type Reply } from "../../core/portal";
import { id, list, number, optional, record, type Shape, type Shaped, text } from "../../core/shape";
import { OBJECT_USER_ID } from "../../session/session";
import { requireInternet } from "../../shell/frame/online";
import { ERROR_MESSAGE } from "../config/messages";
import { settings } from "../config/settings";

export const STATUS = { pending: "0", completed: "1", expired: "2", upcoming: "3" } as const;

/** Work in one chapter. */
export type Task = Shaped<typeof Task>;
const Task = record({
  task_id: id,
  task_title: text,
  /** "wv" to watch a resource, "ta" to take a quiz. */
  task_type: text,
  task_status: text,
  resource_id: text,
  quiz_id: text,
  /** Day, month and year, with "/" between them. */
  startdate: text,
  enddate: text,
  endtime: text,
});

/** A task or an assignment, of any chapter. Times are Unix seconds. */
export type Activity = Shaped<typeof Activity>;
const Activity = record({
  task_nid: id,
  title: text,
  task_type: text,
  status: text,
  video_nid: text,
  quiz_nid: text,
  assg_nid: text,
  course_id: text,
  course_title: text,
  topic_id: text,
  start_timestamp: optional(number),
  end_timestamp: optional(number),
  due_timestamp: optional(number),
});

/** Each operation gives 403 when the portal refuses the session, and nothing once it has told of another failure. */
export class TaskService {
  getAllTasks(cid: string) {
    return tasks({ cid });
  }

  getAllTasksonStatus(status: string, cid: string) {
    return tasks({ status, cid });
  }

  updateTask(nid: string): 200 | 403 | undefined {
    if (!requireInternet()) return undefined;
    const reply = makeHttpPostCall(
      "/api/task/update",
      { auth: settings.AUTH_ENABLED },
      { uid: OBJECT_USER_ID, nid },
    );
    return reply.status === 200 ? 200 : failure(reply);
  }

  getAllMyActivities(groups: string) {
    return fetchList("/api/getactivitiesofuser", { groups }, Activity);
  }
}

function tasks(query: Query): { tasks: Task[] } | 403 | undefined {
  const result = fetchList("/api/gettaskofuser", { ...query, auth: settings.AUTH_ENABLED }, Task);
  return Array.isArray(result) ? { tasks: result } : result;
}

function fetchList<T>(path: string, query: Query, entry: Shape<T>): T[] | 403 | undefined {
  if (!requireInternet()) return undefined;
  const uid = OBJECT_USER_ID;
  const reply = makeHttpPostCall(path, { uid, ...query }, encodeURIComponent(uid), list(entry));
  return reply.status === 200 ? (reply.data ?? []) : failure(reply);
}

function failure({ status }: Reply<unknown>): 403 | undefined {
  if (status === 403) return 403;
  corvane_dialog_show(ERROR_MESSAGE);
  return undefined;
}
