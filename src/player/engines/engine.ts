/**
 * Feeds a video element from an address, to begin at that second, until the result ends it. Playing, pausing and
 * seeking are the element's own. `fail` is told when the lecture can't go on, also if it may later do so by itself.
 */
export type Engine = (video: HTMLVideoElement, src: string, position: number, fail: () => void) => () => void;

export const isStream = (src: string) => src.includes("m3u8");

export const fileEngine: Engine = (video, src, position, fail) => {
  video.onerror = fail;
  video.src = src;
  video.currentTime = position;
  return () => {
    video.onerror = null;
    // With its address the element would keep the decoder, of which a cheap phone has few.
    video.removeAttribute("src");
    video.load();
  };
};
