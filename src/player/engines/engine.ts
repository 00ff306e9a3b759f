/** What feeds a video element. Playing, pausing and seeking are the element's own. */
export interface Engine {
  load(src: string): void;
  dispose(): void;
}

export const isStream = (src: string) => src.includes("m3u8");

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
