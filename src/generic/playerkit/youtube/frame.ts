/*
 * Puts the service's player into an iframe and exchanges JSON messages with its window. A greeting
 * is repeated until the frame first answers. Incoming messages are checked for sender and shape,
 * then update the fields and reach the listener, so the fields hold the last report and not a live
 * reading.
 */
import { fromJson, number, optional, record, text } from "../../../core/shape";
import { settings } from "../../config/settings";

export const STATES = { unstarted: -1, ended: 0, playing: 1, paused: 2 };

const QUERY = "showinfo=0&iv_load_policy=3&hl=en&fs=1&autoplay=1&enablejsapi=1";

/**
 * `info` is left open, since it is a code for an error and a record of values otherwise.
 */
const Message = record({ event: text, info: optional((info) => info) });
const Info = record({
  playerState: optional(number),
  currentTime: optional(number),
  duration: optional(number),
});

interface Listener {
  onStateChange(state: number): void;
  onError(code: unknown): void;
}

/** The service's player in a frame. It is spoken to by window messages, so none of its script runs in our page. */
export class VideoFrame {
  readonly element = document.createElement("iframe");
  state: number | undefined;
  position = 0;
  length = 0;
  readonly #origin = new URL(settings.YOUTUBE_DOMAIN).origin;
  readonly #listener: Listener;
  readonly #greeting: number;

  constructor(videoId: string, listener: Listener, signal: AbortSignal) {
    this.#listener = listener;
    Object.assign(this.element, {
      src: `${settings.YOUTUBE_DOMAIN}/embed/${encodeURIComponent(videoId)}?${QUERY}`,
      title: "Video",
      allow: "autoplay; fullscreen",
    });
    // It says nothing until it is greeted, and hears a greeting only once its script runs.
    this.#greeting = window.setInterval(() => this.#send({ event: "listening" }), 250);
    // The message listener takes the signal itself, but an interval can't.
    signal.addEventListener("abort", () => clearInterval(this.#greeting));
    addEventListener("message", (message) => this.#hear(message), { signal });
  }

  command(func: string, ...args: unknown[]): void {
    this.#send({ event: "command", func, args });
  }

  #send(message: object): void {
    // The element has to be in the page before the first tick, because a tick that finds it
    // outside ends the greeting for good.
    if (!this.element.isConnected) return clearInterval(this.#greeting);
    this.element.contentWindow?.postMessage(JSON.stringify({ ...message, channel: "widget" }), this.#origin);
  }

  #hear({ source, origin, data }: MessageEvent): void {
    if (source !== this.element.contentWindow || origin !== this.#origin) return;
    clearInterval(this.#greeting);
    const { event, info } = fromJson(data, Message) ?? {};
    if (event === "onReady") this.command("addEventListener", "onError");
    if (event === "onError") this.#listener.onError(info);
    // A report may hold only some values; the others keep their last known ones.
    const {
      playerState = this.state,
      currentTime = this.position,
      duration = this.length,
    } = Info(info) ?? {};
    const hasChanged = playerState !== this.state;
    // The fields are renewed before the listener is called, since it may read them.
    Object.assign(this, { state: playerState, position: currentTime, length: duration });
    if (hasChanged && playerState !== undefined) this.#listener.onStateChange(playerState);
  }
}
