import { expect, vi } from "vitest";
import { PlayerManager } from "./manager";

// A lecture plays on while a test is busy elsewhere. So figures are taken while it stands still.

export const video = () => document.querySelector("video") as HTMLVideoElement;

/** Seconds of a lecture that began at its beginning; what was played twice counts once. */
export function secondsPlayed(): number {
  const { played } = video();
  let seconds = 0;
  for (let i = 0; i < played.length; i++) seconds += played.end(i) - played.start(i);
  return seconds;
}

/** Keeps whatever is told to play where it begins, until the result lets it. */
export function holdLecture(): () => void {
  const play = vi.spyOn(HTMLMediaElement.prototype, "play").mockResolvedValue();
  return () => {
    play.mockRestore();
    PlayerManager.currPlayer?.play();
  };
}

/** Lets the lecture play to that second and stand still there, however seldom a busy page looks at it. */
export async function playTo(second: number): Promise<void> {
  PlayerManager.playVideo();
  await new Promise<void>((reached) => {
    PlayerManager.currPlayer?.on("timeupdate", () => (PlayerManager.getTime() ?? 0) > second && reached());
  });
  PlayerManager.pauseVideo();
}

/** A tap that counts also when the control has faded, as all do after a few seconds of a lecture that plays. */
export async function tapControl(selector: string): Promise<void> {
  const control = () => document.querySelector<HTMLElement>(selector);
  await expect.poll(control).not.toBeNull();
  control()?.click();
}
