import { showProgress } from "../../core/life/progress";
import { pause } from "../../core/time/pause";

/**
 * Runs a screen's actions one at a time, each once the progress indicator has had that many milliseconds to show:
 * the page may stand still during what follows. A tap meanwhile is lost.
 */
export function oneTapAtATime(life: AbortSignal) {
  let isBusy = false;
  return async (milliseconds: number, run: () => unknown): Promise<void> => {
    if (isBusy || life.aborted) return;
    isBusy = true;
    using _loading = showProgress("Loading...", life);
    await pause(milliseconds);
    try {
      // The student may have gone back meanwhile.
      if (!life.aborted) await run();
    } finally {
      isBusy = false;
    }
  };
}
