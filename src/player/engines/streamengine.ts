import Hls, { type Fragment, type HlsConfig, type RetryConfig } from "hls.js/light";
import type { Engine } from "./engine";
import { signed } from "./signing";

/** Shows the first picture before its whole piece has come. The library calls that experimental; all works without. */
const SHOWS_PARTS = true;

/** After an error without data for so many milliseconds the student hears of it. */
const PATIENCE = 3000;
/** So many seconds without a byte mean that a piece won't come, or its rest. */
const LONGEST_SILENCE = 8;

/** Whatever has failed, a piece is asked for again until it comes, also when the library holds that useless. */
const again: RetryConfig = {
  maxNumRetry: Number.POSITIVE_INFINITY,
  retryDelayMs: 1000,
  maxRetryDelayMs: 4000,
  shouldRetry: () => true,
};
/** On a weak network a piece may take minutes. */
const piece = {
  maxTimeToFirstByteMs: 600_000,
  maxLoadTimeMs: 600_000,
  timeoutRetry: again,
  errorRetry: again,
};
const list = { maxTimeToFirstByteMs: 10_000, maxLoadTimeMs: 20_000, timeoutRetry: null, errorRetry: null };

const config: Partial<HlsConfig> = {
  progressive: SHOWS_PARTS,
  enableWorker: false,
  // Cheap phones have little memory.
  maxBufferSize: 15_000_000,
  maxMaxBufferLength: 30,
  backBufferLength: 30,
  // What jumps back have left ahead would else pile up.
  frontBufferFlushThreshold: 30,
  manifestLoadPolicy: { default: list },
  playlistLoadPolicy: { default: list },
  fragLoadPolicy: { default: piece },
  keyLoadPolicy: { default: piece },
  // Both run anew for each attempt, as a signature holds the time.
  fetchSetup({ url }, request) {
    const { uri, headers } = signed(url);
    for (const [name, value] of Object.entries(headers)) request.headers.set(name, value);
    return new Request(uri, request);
  },
  xhrSetup(request, url) {
    const { uri, headers } = signed(url);
    request.open("GET", uri);
    for (const [name, value] of Object.entries(headers)) request.setRequestHeader(name, value);
  },
};

export const streamEngine: Engine = (video, src, startPosition, fail) => {
  const stream = new Hls({ ...config, startPosition });
  const complain = () => {
    complaint = 0;
    if (video.readyState < video.HAVE_FUTURE_DATA) fail();
  };
  let complaint = 0;
  let hasRecovered = false;
  stream.on(Hls.Events.ERROR, (_, { type, details, fatal }) => {
    if (fatal && type === Hls.ErrorTypes.MEDIA_ERROR && !hasRecovered) {
      hasRecovered = true;
      const { currentTime } = video;
      stream.recoverMediaError();
      stream.startLoad(currentTime);
    } else if (fatal) {
      fail();
    } else if (/^(frag|key)/.test(details)) {
      complaint ||= window.setTimeout(complain, PATIENCE);
    }
  });
  stream.on(Hls.Events.BUFFER_APPENDED, () => {
    clearTimeout(complaint);
    complaint = 0;
  });
  const life = new AbortController();
  goOnAfterRecovery(stream, video, startPosition, life.signal);
  const askAnew = () => {
    complain();
    stream.startLoad(video.currentTime);
  };
  watchPieces(stream, askAnew, life.signal);

  stream.loadSource(src);
  stream.attachMedia(video);
  return () => {
    life.abort();
    clearTimeout(complaint);
    stream.destroy();
  };
};

/**
 * The library may take the element's source away and give it back. That pauses the lecture and sends it to its
 * beginning, and no event tells it. Until a piece has come, the element again tells where the lecture goes on.
 */
function goOnAfterRecovery(stream: Hls, video: HTMLVideoElement, start: number, signal: AbortSignal): void {
  let isPlaying = !video.paused;
  let position = start;
  const on = (event: string, note: () => void) => video.addEventListener(event, note, { signal });
  on("play", () => {
    isPlaying = true;
  });
  on("pause", () => {
    isPlaying = false;
  });
  for (const event of ["seeking", "timeupdate"]) {
    on(event, () => {
      position = video.currentTime;
    });
  }
  stream.on(Hls.Events.MEDIA_ATTACHING, () => {
    video.currentTime = position;
  });
  stream.on(Hls.Events.MEDIA_ATTACHED, () => isPlaying && video.play().catch(() => {}));
}

/** A connection may die without a word. `askAnew` is called when nothing more comes of a piece. */
function watchPieces(stream: Hls, askAnew: () => void, signal: AbortSignal): void {
  let current: Fragment | undefined;
  let loaded = 0;
  let silence = 0;
  stream.on(Hls.Events.FRAG_LOADING, (_, { frag }) => {
    current = frag;
  });
  const watch = setInterval(() => {
    if (!current) return;
    const { stats } = current;
    silence = stats.loading.end || stats.loaded !== loaded ? 0 : silence + 1;
    loaded = stats.loaded;
    if (silence < LONGEST_SILENCE) return;
    silence = 0;
    askAnew();
  }, 1000);
  signal.addEventListener("abort", () => clearInterval(watch));
}
