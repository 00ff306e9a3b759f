import type { ViewHistoryEntry } from "../../native";
import { OBJECT_USER_ID } from "../../session/session";

export type ViewedPlace = Pick<
  ViewHistoryEntry,
  "resourceid" | "courseid" | "groupid" | "categoryid" | "chapterid"
>;

/** Unix seconds. */
export const now = () => String(Math.floor(Date.now() / 1000));

/** An entry of the view history that begins now, and is open. */
export function newViewing(place: ViewedPlace): ViewHistoryEntry {
  const starttime = now();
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
    session: `${OBJECT_USER_ID}-${starttime}`,
  };
}
