/** For a notice that stays until the app is left: no lecture goes on beneath it, nor one that was about to begin. */
export function silenceMedia(): void {
  const pause = (media: EventTarget | null) => media instanceof HTMLMediaElement && media.pause();
  document.querySelectorAll("video, audio").forEach(pause);
  document.addEventListener("play", ({ target }) => pause(target), { capture: true });
}
