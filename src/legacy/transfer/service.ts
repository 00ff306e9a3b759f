import { PHOTOS } from "../../config/forum";
import { makeHttpGetCall } from "../../core/portal";
import { list, optional, record, type Shape, type Shaped, text } from "../../core/shape";
import { platform } from "../../native";
import { encodePath } from "./paths";

export type ContentItem = Shaped<typeof ContentItem>;
const ContentItem = record({
  /** Read only for the kind, and for the name of a package. */
  content_path: text,
  objectid: text,
  /** The version: a document's whole file name, the stem of a video's. */
  youtubeid: text,
  format: text,
  expiry_hours: text,
  /** Only "" means that there is no poster. */
  posterpath: optional(text),
});

export type FileEntry = Shaped<typeof FileEntry>;
const FileEntry = record({ localurl: text });

/** What the server of the joined peer has to give. A list that can't be had is nothing. */
export class PeerSyncService {
  getListOfContentToSync(): ContentItem[] | undefined {
    return askPeer(platform.getLocalAuthURL("/api/getlistofcontenttodownload"), ContentItem);
  }

  /** The photos that students have taken for their posts stay where they are. */
  getListOfFilesToDownload(path: string): FileEntry[] | undefined {
    const files = askPeer(`/api/getlistoffilestodownload?path=${encodePath(path)}`, FileEntry);
    return files?.filter(({ localurl }) => !`/${localurl}`.includes(PHOTOS));
  }
}

function askPeer<T>(request: string, entry: Shape<T>): T[] | undefined {
  const host = platform.getHostAddress();
  // Without a host the request would go to the portal.
  if (!host) return undefined;
  // A peer that has nothing may answer with an object.
  const entries = (value: unknown) => (Array.isArray(value) ? list(entry)(value) : []);
  const { status, data } = makeHttpGetCall(host + request, {}, entries);
  if (status === 200 && data) return data;
  // The query holds the signature.
  platform.logMessage(`${host}${request.split("?")[0]}: ${status === 200 ? "Empty JSON data" : status}`);
  return undefined;
}
