import { currentLife } from "../../core/life/life";
import { endProgress, type Progress, showProgress } from "../../core/life/progress";
import { pause } from "../../core/time/pause";
import { client } from "../../native";

// Both go on once they show: after that the page may stand still.

/** Milliseconds that the native side needs to show them. */
const TO_SHOW = 200;

/** `using _loading = await showLoading()` closes it at the end of the block. */
export async function showLoading(
  text = "Loading...",
  { milliseconds = TO_SHOW, life = currentLife() } = {},
): Promise<Progress> {
  const progress = showProgress(text, life);
  await pause(milliseconds);
  return progress;
}

/** Holds what plays, and gives back how it goes on. */
type Hold = () => () => void;

let hold: Hold = () => () => {};

/** The player, which only some screens load, tells here how it holds a lecture that a cover hides. */
export function holdsWhenCovered(run: Hold): void {
  hold = run;
}

/** Lays the native dialog over the page, for work that takes long. The result takes it away where the page stays. */
export async function coverPage(text = ""): Promise<() => void> {
  endProgress();
  client.showDialog();
  if (text) client.showMessage(text);
  const goOn = hold();
  await pause(TO_SHOW);
  return () => {
    client.removeDialog();
    goOn();
  };
}
