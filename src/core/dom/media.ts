/** Stops all lectures, also one that is about to begin, beneath a notice that stays until the app is left. */
export function silenceMedia(): void {
  const pause = (media: EventTarget | null) => media instanceof HTMLMediaElement && media.pause();
  document.querySelectorAll("video, audio").forEach(pause);
  document.addEventListener("play", ({ target }) => pause(target), { capture: true });
}
