import { RETRY_PAUSE } from "../../core/time/pause";
import { platform } from "../../native";

interface Paging<T> {
  /** Stands behind the list, and holds what shows while a page comes. */
  end: Element;
  /** The id of the last entry on show. */
  last: string | undefined;
  /**
   * Answers with nothing when the page can't be had. It is asked for again when the student comes back to the end, and
   * when the network does.
   */
  ask(page: number, answer: (items?: T[]) => void): void;
  append(items: T[]): void;
  /** No further page will come. */
  ended?(): void;
}

/** Adds a page whenever the student reaches the end of the list, until one is empty or repeats the one before. */
export function pageOn<T extends { nid: string }>(
  { end, last, ask, append, ended }: Paging<T>,
  life: AbortSignal,
): void {
  let page = 1;
  let isAsking = false;
  let retry: ReturnType<typeof setInterval> | undefined;
  const showAsking = (asking: boolean) => {
    isAsking = asking;
    end.firstElementChild?.toggleAttribute("hidden", !asking);
  };
  const answer = (items?: T[]) => {
    showAsking(false);
    if (life.aborted || !end.isConnected) return;
    if (!items) {
      if (!platform.getNetworkState()) retry = setInterval(lookAgainOnceOnline, RETRY_PAUSE);
      return;
    }
    watch.disconnect();
    const nid = items.at(-1)?.nid;
    if (!nid || nid === last) return ended?.();
    last = nid;
    page++;
    append(items);
    // Only a new watch tells of an end that is still in sight, as on a tall screen.
    watch.observe(end);
  };
  /** On a tall screen the end may never get out of sight, and the student couldn't come back to it. */
  const lookAgainOnceOnline = () => {
    if (!platform.getNetworkState()) return;
    clearInterval(retry);
    watch.unobserve(end);
    watch.observe(end);
  };
  const watch = new IntersectionObserver((sights) => {
    if (isAsking || !sights.at(-1)?.isIntersecting) return;
    clearInterval(retry);
    showAsking(true);
    ask(page, answer);
  });
  watch.observe(end);
  const stop = () => {
    watch.disconnect();
    clearInterval(retry);
  };
  life.addEventListener("abort", stop, { once: true });
}
