import { pause } from "../../core/pause";
import { client } from "../../native";

/** Lays the native dialog over the page, and goes on once it shows: after that the page may stand still for long. */
export async function coverPage(text = ""): Promise<void> {
  client.closeProgressBar();
  client.showDialog();
  if (text) client.showMessage(text);
  await pause(200);
}
