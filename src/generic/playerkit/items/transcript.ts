import { KitManager } from "../player/manager";
import { fetchItems, lineAt } from "./items";

/** The page's transcript, for the switch in the bar. */
export let transcriptContainer: HTMLElement | undefined;

/** Shows in the container the line that is being spoken. */
export async function VideoTranscript(container: HTMLElement, indexid: string): Promise<void> {
  transcriptContainer = container;
  const lines = await fetchItems(indexid);
  const show = () => {
    const line = lineAt(lines, KitManager.getTime() ?? 0);
    if (container.textContent !== line) container.textContent = line;
  };
  KitManager.onVideoDuration(0.6, show, Number.POSITIVE_INFINITY);
}
