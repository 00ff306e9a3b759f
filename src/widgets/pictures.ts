import { CONTROLLER } from "../core/controller";
import { portalAddress } from "../core/portal";
import { fromJson, id, list, record } from "../core/shape";
import { type AsyncTask, platform, publish, type ReplyEnvelope, replyName, stringify } from "../native";
import { OBJECT_USER_ID } from "../session/session";

// The native part's answers about pictures go to whoever has asked, and only while that asker lives.

/** Opens the gallery or, with the address that the photo is to have, the camera. Nothing comes when the student gives up. */
export function pickImage(life: AbortSignal, attachImage: (path: string) => void, photo?: string): void {
  publish({
    resultcallback(path) {
      if (path && !life.aborted) attachImage(path);
    },
  });
  if (photo) platform.takePhoto(photo);
  else platform.openFileExplorer();
}

const Uploads = list(record({ filepath: id }));

/** The uploads without an answer, the oldest first. */
const underWay = new Set<(reply?: ReplyEnvelope) => void>();

/**
 * Sends a file of the device and hands on its address on the portal; nothing in its place after a failure. The result
 * gives the upload up, so that the answer to the next one can't be taken for its own.
 */
export function uploadImage(life: AbortSignal, file: string, done: (filepath?: string) => void): () => void {
  const getserverImagePath = (reply?: ReplyEnvelope) => {
    if (underWay.delete(getserverImagePath) && !life.aborted)
      done(fromJson(reply?.data, Uploads)?.[0]?.filepath);
  };
  underWay.add(getserverImagePath);
  publish({ getserverImagePath: (reply) => [...underWay][0]?.(reply) });
  const request = getDatatoUploadFile(file, replyName(getserverImagePath));
  if (CONTROLLER.getService("ContentUtils").uploadFiletoServer(stringify(request))) getserverImagePath();
  return () => underWay.delete(getserverImagePath);
}

function getDatatoUploadFile(file: string, callback: AsyncTask["callback"]): AsyncTask {
  return {
    message: "Uploading image...",
    data: `file:${file}`,
    url: portalAddress("/api/forumupload", { uid: OBJECT_USER_ID, type: "forum" }),
    method: "post",
    showdialog: "true",
    callback,
  };
}

/** The native part picks pictures for a site in a frame; only that site may read them. */
export function passImagesTo(frame: HTMLIFrameElement, site: string): void {
  publish({ onClickQRCPostImage: (data) => frame.contentWindow?.postMessage(data, site) });
}
