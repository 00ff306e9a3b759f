/*
 * Plays HLS streams through `streamEngine` in one muted video element and checks how far the
 * picture gets and when `fail` is called. Playlists are put together as blobs, while most pieces
 * come from the page's own origin. `play` starts an engine and leaves its cleanup in `end`, which
 * the hook after the test calls. Faults are made by replacing `fetch` or `appendBuffer`, so that
 * the engine and the library run as they are.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { streamEngine } from "./streamengine";

const media = (name: string) => `${location.origin}/device/media/${name}`;
const video = document.createElement("video");
const fail = vi.fn();
let end = () => {};

beforeEach(() => {
  document.body.replaceChildren(video);
  video.muted = true;
  fail.mockClear();
});
afterEach(() => {
  end();
  vi.restoreAllMocks();
});

const file = (...parts: BlobPart[]) => URL.createObjectURL(new Blob(parts));
const list = (...lines: string[]) => file(["#EXTM3U", ...lines].join("\n"));
/**
 * The end tag marks a complete list, so the library takes the stream for a recording and does not
 * ask for the list again as it would for a live one.
 */
const pieces = (...lines: string[]) => list("#EXT-X-TARGETDURATION:10", ...lines, "#EXT-X-ENDLIST");

function play(src: string, position = 0) {
  end = streamEngine(video, src, position, fail);
  video.play().catch(() => {});
}
const reaches = (second: number) => expect.poll(() => video.currentTime).toBeGreaterThan(second);

/** Encrypts a piece as the standard of these streams has it. */
async function encrypted(address: string) {
  const secret = crypto.getRandomValues(new Uint8Array(16));
  // Web Crypto pads AES-CBC data as HLS expects it. The vector given to it and the 32 hex digits
  // in the list are the same 16 bytes; if they differed, the first block would come out wrong.
  const key = await crypto.subtle.importKey("raw", secret, "AES-CBC", false, ["encrypt"]);
  const piece = await (await fetch(address)).arrayBuffer();
  const data = await crypto.subtle.encrypt({ name: "AES-CBC", iv: new Uint8Array(16) }, key, piece);
  return pieces(
    `#EXT-X-KEY:METHOD=AES-128,URI="${file(secret)}",IV=0x${"0".repeat(32)}`,
    "#EXTINF:10,",
    file(data),
  );
}

// The sources are functions, so a stream is built inside its own test and not while the table is
// read.
test.each<[string, () => string | Promise<string>]>([
  [
    "several renditions",
    () =>
      list(
        "#EXT-X-STREAM-INF:BANDWIDTH=60000,RESOLUTION=426x240",
        media("lecture_240.m3u8"),
        "#EXT-X-STREAM-INF:BANDWIDTH=90000,RESOLUTION=854x480",
        media("lecture_480.m3u8"),
      ),
  ],
  ["an encrypted piece", () => encrypted(media("piece.mpegts"))],
  ["sound alone", () => pieces("#EXTINF:4,", media("audio.mpegts"))],
])("plays a stream with %s", async (_, source) => {
  play(await source(), 1);
  // The start at 1 does not satisfy this by itself: half a second must really have played.
  await reaches(1.5);
  expect(fail).not.toHaveBeenCalled();
});

test("a jump back leaves nothing behind that lies far ahead", async () => {
  play(media("lecture_480.m3u8"), 50);
  await reaches(50.1);
  video.pause();
  video.currentTime = 1;
  // The whole second at which each buffered range starts. A single 0 means that the range around
  // 50 is gone, which lies 49 seconds ahead after the jump and so beyond the 30 that the engine
  // allows. The removal takes a moment, hence the poll.
  const held = () =>
    Array.from({ length: video.buffered.length }, (_, range) => Math.floor(video.buffered.start(range)));
  await expect.poll(held).toEqual([0]);
});

/**
 * Stays pending until the request is aborted and then rejects, as a real `fetch` does.
 */
const whenAborted = ({ signal }: Request) =>
  new Promise<never>((_, reject) => signal.addEventListener("abort", () => reject(signal.reason)));

/** The beginning of what is asked for, and nothing after it. */
async function beginningOf(request: Request) {
  const data = new Uint8Array(await (await fetch(request.url)).arrayBuffer());
  // The body is never closed: after 1000 bytes the reader waits until the abort ends it with an
  // error.
  const body = new ReadableStream({
    start(controller) {
      controller.enqueue(data.subarray(0, 1000));
      request.signal.addEventListener("abort", () => controller.error());
    },
  });
  return new Response(body);
}

/** Intervals and timers run ten times as fast. */
function hurry() {
  for (const timer of ["setInterval", "setTimeout"] as const) {
    // Taken before the spy is set, as the hurried function would else call itself without end. A
    // delay of 1000 becomes 100.
    const real = window[timer] as typeof window.setInterval;
    const hurried = (run: TimerHandler, time = 0, ...values: unknown[]) => real(run, time / 10, ...values);
    vi.spyOn(window, timer).mockImplementation(hurried as never);
  }
}

test.each<[string, number, (request: Request) => Promise<Response>]>([
  ["never comes", 7, whenAborted],
  ["stops coming", 7, beginningOf],
  ["meets a dead connection", 3, () => Promise.reject(new TypeError("Failed to fetch"))],
  ["is refused", 3, async () => new Response("", { status: 403 })],
])(
  "a piece that %s is reported after %i seconds, and asked for until it comes",
  async (_, seconds, answer) => {
    const { fetch } = window;
    const data = await (await fetch(media("piece.mpegts"))).arrayBuffer();
    // The mock reads this variable at each request, so a later assignment changes the answer while
    // the engine keeps asking.
    let send = answer;
    vi.spyOn(window, "fetch").mockImplementation((request, options) =>
      request instanceof Request && request.url.endsWith("mpegts") ? send(request) : fetch(request, options),
    );
    hurry();
    const start = performance.now();
    play(pieces("#EXTINF:10,", media("piece.mpegts")));
    await expect.poll(() => fail).toHaveBeenCalled();
    // In tenfold hurry, 7 seconds last 700 ms. The silent cases need eight ticks of the watch,
    // about 800 ms, and the failing ones the patience of 3000, now 300.
    expect(performance.now() - start).toBeGreaterThan(100 * seconds);
    // At once: in this hurry a busy server would count as silent.
    send = async () => new Response(data);
    await reaches(0.5);
  },
);

test.each([
  ["as it begins", 1],
  ["after a jump", 45],
])("a lecture that can't be decoded %s is loaded anew once, and keeps its place", async (_, position) => {
  const { appendBuffer } = SourceBuffer.prototype;
  const told: number[] = [];
  let broken: SourceBuffer | undefined;
  // The first buffer that gets data once the position is reached is broken for good. Recovery
  // makes a new one, which gets through to the real function. `told` notes the element's position
  // at these appends, so a restart from the beginning would show as a number below `position`.
  vi.spyOn(SourceBuffer.prototype, "appendBuffer").mockImplementation(function (this: SourceBuffer, data) {
    if (video.currentTime >= position) broken ??= this;
    if (broken) told.push(video.currentTime);
    if (broken === this) throw new DOMException("", "InvalidStateError");
    appendBuffer.call(this, data);
  });
  // The same ten seconds six times over make a lecture of 60, in which 45 can be reached. Their
  // timestamps repeat, so each needs the tag for a discontinuity.
  const piece = ["#EXT-X-DISCONTINUITY", "#EXTINF:10,", media("piece.mpegts")];
  play(pieces(...Array(6).fill(piece).flat()), 1);
  if (position > 1) {
    await reaches(1.1);
    video.currentTime = position;
  }
  await reaches(position + 0.5);
  expect(fail).not.toHaveBeenCalled();
  expect(Math.min(...told)).toBeGreaterThanOrEqual(position);
});
