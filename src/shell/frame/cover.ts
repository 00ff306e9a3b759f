import { pause } from "../../core/time/pause";
import { client } from "../../native";

// Both go on once they show: after that the page may stand still.

/** Milliseconds that the native side needs to show them. */
const TO_SHOW = 200;

export async function showLoading(text = "Loading...", milliseconds = TO_SHOW): Promise<void> {
  client.showProgressBar(text);
  await pause(milliseconds);
}

/** Lays the native dialog over the page, for work that takes long. */
export async function coverPage(text = ""): Promise<void> {
  client.closeProgressBar();
  client.showDialog();
  if (text) client.showMessage(text);
  await pause(TO_SHOW);
}
