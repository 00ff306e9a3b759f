import { client } from "../../native";
import { onFailure } from "../../native/guard";
import { currentLife, whenSettled } from "./life";

export interface Progress extends Disposable {
  close(): void;
}

// Older web views lack it.
if (!Symbol.dispose) Object.defineProperty(Symbol, "dispose", { value: Symbol("dispose") });

/** What the student waits for, the latest last. The device has one indicator, which shows the latest text. */
let works: { text: string }[] = [];

/**
 * Opens the progress indicator. `using _loading = showProgress()` closes it at the end of the block, whatever comes of
 * it. Without `using` it stays until the screen that has opened it is left. Where the next screen is on its way, the
 * indicator waits for that.
 */
export function showProgress(text = "Loading...", life = currentLife()): Progress {
  const work = { text };
  const close = () => {
    life.removeEventListener("abort", close);
    if (!works.includes(work)) return;
    works = works.filter((other) => other !== work);
    settleProgress();
  };
  if (!life.aborted) {
    works.push(work);
    life.addEventListener("abort", close);
    client.showProgressBar(text);
  }
  return { close, [Symbol.dispose]: close };
}

/** Closes the indicator whatever is under way, for what the student has to read or answer. */
export function endProgress(): void {
  works = [];
  client.closeProgressBar?.();
}

/** The indicator shows what is still under way, or closes once nothing is about to take over. */
export function settleProgress(): void {
  const latest = works.at(-1);
  if (latest) client.showProgressBar(latest.text);
  else whenSettled(closeIdle);
}

function closeIdle(): void {
  if (!works.length) client.closeProgressBar();
}

onFailure(endProgress);
