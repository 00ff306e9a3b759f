import { settings } from "../../config/settings";
import { type Note, platform, stringify } from "../../native";
import { storedNotes } from "../../services/catalogue/notes";
import { OBJECT_USER_ID } from "../../session/session";

/** Keeps a note on a second of a lecture. Another one on the same second goes on below it. */
export function saveNotes(resourceid: string, position: number, text: string): void {
  const duration = String(Math.floor(position));
  const nid = `temp_notes_${resourceid}_${duration}`;
  const earlier = storedNotes(resourceid).find((note) => note.nid === nid)?.note;
  const note = earlier ? `${earlier}\n${text}` : text;
  const record: Note = { uid: OBJECT_USER_ID, duration, note, resourceid, nid, delete: "0" };
  if (settings.EXEC_MODE === "online") platform.addOrUpdateNotes(stringify([record]), "create");
  else platform.addOrUpdateNotes(stringify(record));
}
