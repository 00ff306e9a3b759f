import { platform, stringify } from "../../native";
import { storedNotes } from "../../services/catalogue/notes";
import { OBJECT_USER_ID } from "../../session/session";

/** Keeps a note on a second of a lecture. Another one on the same second goes on below it. */
export function saveNotes(resourceid: string, position: number, text: string): void {
  const duration = String(Math.floor(position));
  const nid = `temp_notes_${resourceid}_${duration}`;
  const earlier = storedNotes(resourceid).find((note) => note.nid === nid)?.note;
  const note = earlier ? `${earlier}\n${text}` : text;
  platform.addOrUpdateNotes(stringify({ uid: OBJECT_USER_ID, duration, note, resourceid, nid, delete: "0" }));
}
