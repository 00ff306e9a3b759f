import { platform, stringify } from "../../native";
import { newViewing, now, type ViewedPlace } from "../../services/content/newviewing";

/**
 * Writes a document into the view history; the result closes the entry. It is kept here, since a lecture beneath a
 * solution has an open entry of its own.
 */
export function openDocumentViewing(place: ViewedPlace, pages: string | number, viewmode: 0 | 1): () => void {
  const entry = { ...newViewing(place), duration: 1, totalduration: 1 };
  platform.addOrUpdateVideoViewHistory(stringify(entry));
  return () => {
    const closed = { ...entry, duration: pages, totalduration: pages, endtime: now(), viewmode };
    platform.addOrUpdateVideoViewHistory(stringify(closed));
  };
}
