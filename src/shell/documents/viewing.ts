import { platform, stringify, type ViewHistoryEntry } from "../../native";
import { OBJECT_USER_ID } from "../../session/session";

type Place = Pick<ViewHistoryEntry, "resourceid" | "courseid" | "groupid" | "categoryid" | "chapterid">;

const now = () => String(Math.floor(Date.now() / 1000));

/**
 * Writes a document into the view history; the result closes the entry. It is kept here, since a lecture beneath a
 * solution has an open entry of its own.
 */
export function openDocumentViewing(place: Place, pages: string | number, viewmode: 0 | 1): () => void {
  const starttime = now();
  const entry = {
    duration: 1,
    totalduration: 1,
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
  platform.addOrUpdateVideoViewHistory(stringify(entry));
  return () => {
    const closed = { ...entry, duration: pages, totalduration: pages, endtime: now(), viewmode };
    platform.addOrUpdateVideoViewHistory(stringify(closed));
  };
}
