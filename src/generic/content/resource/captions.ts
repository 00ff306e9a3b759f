import { platform } from "../../../native";
import { settings } from "../../config/settings";
import { CONTROLLER } from "../../controller";
import { isOnDevice } from "./frames";
import type { Caption } from "./scene";

type Found = Caption & { filepath?: string };

/** Gives the captions whose file is on the device its address. */
export function checkCaptionsAvailable(captions: Caption[]): Found[] {
  if (!settings.CONTENT_SUBTITLE) return captions;
  return captions.map((caption) => {
    const { nid, changed } = caption;
    const file = CONTROLLER.getService("ContentUtils").contentAvailable(
      nid,
      `${nid}_${changed}`,
      settings.CONTENT_SUBTITLE,
    );
    const filepath = `${platform.getLocalServerPath()}/video/${nid}/${file.youtubeid}.srt`;
    return isOnDevice(file) ? { ...caption, filepath } : caption;
  });
}

/** Shows the first that is at hand. A file that can't be read leaves the video without. */
export async function showCaptions(
  video: HTMLVideoElement | null | undefined,
  captions: Found[],
  life: AbortSignal,
): Promise<void> {
  const address = captions.find(({ filepath }) => filepath)?.filepath;
  if (!video || !address) return;
  const srt = await fetch(address, { signal: life })
    .then((reply) => (reply.ok ? reply.text() : ""))
    .catch(() => "");
  if (!srt) return;
  const src = URL.createObjectURL(new Blob([webVtt(srt)], { type: "text/vtt" }));
  life.addEventListener("abort", () => URL.revokeObjectURL(src));
  const element = Object.assign(document.createElement("track"), { kind: "captions", src });
  video.append(element);
  element.track.mode = "showing";
}

/** The only form that a video element reads. */
const webVtt = (srt: string) => `WEBVTT\n\n${srt.replace(/(\d\d:\d\d:\d\d),(\d{3})/g, "$1.$2")}`;
