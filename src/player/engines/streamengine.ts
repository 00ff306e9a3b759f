import videojs from "video.js";
import { type Engine, isStream } from "./engine";
import { type StreamRequest, signed } from "./signing";

/** The library's types leave this out. */
interface Streaming {
  xhr: { onRequest(hook: (request: StreamRequest) => StreamRequest): void };
}
const { Vhs } = videojs as unknown as { Vhs: Streaming };
Vhs.xhr.onRequest(signed);

/**
 * The engine sends a failed request again by itself; after so many milliseconds the student hears of it. Only the
 * list of the segments, with the length of the lecture, it does not ask for again.
 */
const PATIENCE = 3000;

export function streamEngine(video: HTMLVideoElement, fail: () => void): Engine {
  const hPlayer = videojs(video, {
    children: ["mediaLoader"],
    enableSourceset: false,
    html5: { vhs: { overrideNative: true } },
  });
  hPlayer.on("error", fail);

  let complaint = 0;
  const complain = () => {
    complaint = 0;
    if (video.readyState < video.HAVE_FUTURE_DATA) fail();
  };
  hPlayer.tech(true).on("retryplaylist", () => {
    complaint ||= hPlayer.setTimeout(complain, hPlayer.duration() ? PATIENCE : 0);
  });

  return {
    load(src) {
      hPlayer.clearTimeout(complaint);
      complaint = 0;
      hPlayer.src({ src, type: isStream(src) ? "application/x-mpegURL" : "video/mp4" });
    },
    dispose: () => hPlayer.dispose(),
  };
}
