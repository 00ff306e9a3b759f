import { makeAsyncTaskCall } from "../../core/portal";
import { id, list, record } from "../../core/shape";
import { client, platform, publish } from "../../native";
import { OBJECT_USER_ID } from "../../session/session";

// A picture for a post goes only to the screen that has asked for it, and only while that screen lives.

/** Opens the gallery or, with the path that the photo is to have, the camera. Nothing comes when the learner gives up. */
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

/** Hands on the picture's path on the portal; nothing in its place when the upload has failed. */
export async function getserverImagePath(
  life: AbortSignal,
  path: string,
  addAttachedFile: (filepath: string | undefined) => void,
): Promise<void> {
  client.showProgressBar("Uploading image...");
  const query = { uid: OBJECT_USER_ID, type: "forum" };
  const { status, data } = await makeAsyncTaskCall(
    "post",
    "/api/forumupload",
    query,
    `file:${path}`,
    Uploads,
  );
  client.closeProgressBar();
  if (!life.aborted) addAttachedFile(status === 200 ? data?.[0]?.filepath : undefined);
}
