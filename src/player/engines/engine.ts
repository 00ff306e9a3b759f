/** What feeds a video element. Playing, pausing and seeking are the element's own. */
export interface Engine {
  load(src: string): void;
  dispose(): void;
}

export const isStream = (src: string) => src.includes("m3u8");

/** The engine for streams is most of the app's code. A lecture from a file never waits for it. */
export const loadStreamEngine = async () => (await import("./streamengine")).streamEngine;

export function fileEngine(video: HTMLVideoElement): Engine {
  return {
    load(src) {
      video.src = src;
    },
    dispose() {
      // Else the element keeps the decoder, of which a cheap phone has few.
      video.removeAttribute("src");
      video.load();
    },
  };
}
