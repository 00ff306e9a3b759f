import { findRecord } from "../../core/objectstore";
import { kindOf } from "../../generic/access/kindrule";
import { POSTER_IMAGE_NAME } from "../../generic/config/constants";
import { settings } from "../../generic/config/settings";
import type { DownloadRequest } from "../../native";
import { Resource } from "../../services/catalogue/records";
import { encodePath, isPlainName, pathInside } from "./paths";
import type { ContentItem, FileEntry } from "./service";

/** A file to fetch. It has the same path on both devices. */
export interface Copy {
  /** Missing where the peer has named a place that it may not write to. */
  path: string | undefined;
  /** Whether its completion counts. */
  isAwaited: boolean;
  /** Tells the native part which content the file belongs to. */
  request?: DownloadRequest;
}

/** A package goes into the queue of downloads, and what was unpacked from it is copied from its folder. */
interface Package {
  request: DownloadRequest;
  folder: string;
}

export const sourceOf = (host: string, path: string) => `${host}/${encodePath(path)}`;

export function copiesOfFolder(folder: string, entries: FileEntry[]): Copy[] {
  return entries.map(({ localurl }) => ({ path: pathInside(folder, localurl), isAwaited: true }));
}

/** A package counts as one file, and its last stands for it. */
export function copiesOfPackage({ folder }: Package, entries: FileEntry[]): Copy[] {
  return copiesOfFolder(folder, entries).map((copy, place) => ({
    ...copy,
    isAwaited: place === entries.length - 1,
  }));
}

/**
 * Pages that run with the app's own origin come from the portal only. What this device knows of a content decides, not
 * what the peer says.
 */
function mayComeFromPeer(nid: string): boolean {
  const content = findRecord(nid, Resource);
  const kind = content && kindOf(content);
  const hasOrigin = kind === "scorm" || (kind === "html" && settings.TRUST_HTML_PACKAGES);
  return /^\d+$/.test(nid) && !hasOrigin;
}

export function copiesOfItem(host: string, item: ContentItem): Copy[] | Package {
  const { content_path, objectid, youtubeid, format } = item;
  const folder = `video/${objectid}`;
  // The native part builds paths of its own from the request's fields.
  const isSound =
    mayComeFromPeer(objectid) && [youtubeid, format].every((name) => !name || isPlainName(name));

  const copy = (name: string, type: DownloadRequest["type"] = "content"): Copy => {
    if (!isSound || !isPlainName(name)) return { path: undefined, isAwaited: true };
    const path = `${folder}/${name}`;
    const request: DownloadRequest = {
      objectid,
      objecttype: "resource",
      serverurl: sourceOf(host, path),
      localurl: path,
      message: "",
      expiryduration: item.expiry_hours,
      remove_file_entry: "true",
      sync: false,
      youtubeid,
      type,
      format: type === "poster" ? "" : format,
    };
    return { path, isAwaited: true, request };
  };

  if (content_path.includes(".pdf")) return [copy(youtubeid)];
  if (content_path.includes(".zip")) {
    const file = copy(content_path.slice(content_path.lastIndexOf("/") + 1));
    return file.request ? { request: file.request, folder } : [file];
  }
  const video = copy(`${youtubeid}_${format}.mp4`);
  return item.posterpath === "" ? [video] : [video, copy(`${POSTER_IMAGE_NAME}.jpg`, "poster")];
}
