import type { ViewHistoryEntry } from "../../native";
import { OBJECT_USER_ID } from "../../session/session";

export type ViewedPlace = Pick<
  ViewHistoryEntry,
  "resourceid" | "courseid" | "groupid" | "categoryid" | "chapterid"
>;

/** Unix seconds. */
export const now = () => String(Math.floor(Date.now() / 1000));

const takenSeconds = new Set<number>();

/** The native side finds an entry by its session alone, so one that shares its second with another gets the next. */
export function newSession(time: string): string {
  let second = Number(time);
  while (takenSeconds.has(second)) second++;
  takenSeconds.add(second);
  return `${OBJECT_USER_ID}-${second}`;
}

/** An open entry of the view history. */
export function newViewing(place: ViewedPlace, starttime = now()): ViewHistoryEntry {
  return {
    duration: 0,
    count: "1",
    timestamp: "",
    updatedtime: "",
    createdtime: "",
    uid: OBJECT_USER_ID,
    starttime,
    endtime: "0",
    agent: "mobile",
    ...place,
    session: newSession(starttime),
  };
}
