// The web view slows down the timers of a page that is out of sight, but not those of a worker.

type Start = "setInterval" | "setTimeout";
type Order =
  { type: Start; id: number; delay: number } | { type: "clearInterval" | "clearCallback"; id: number };

const WORKER = `
  const idMap = new Map();
  onmessage = ({ data: { type, id, delay } }) => {
    const fire = () => postMessage({ type: "fire", id });
    if (type === "setInterval") idMap.set(id, setInterval(fire, delay));
    if (type === "setTimeout") idMap.set(id, setTimeout(() => idMap.delete(id) && fire(), delay));
    if (type === "clearInterval" || type === "clearCallback") {
      clearInterval(idMap.get(id));
      idMap.delete(id);
    }
  };`;

/** Callers get ids from here on: far from the page's own, and never 0, which libraries take for "no timer". */
const FIRST_HANDLE = 2 ** 30;

let timers: ReturnType<typeof startWorker> | undefined;

/**
 * From now on the page's intervals are kept by a worker; those that already run stay as they are. The page keeps
 * its own one-shot timers, and the result offers the worker's.
 */
export function installWorkerTimers() {
  if (!timers) {
    timers = startWorker();
    const { $momentum, setInterval, clearInterval } = timers;
    Object.assign(globalThis, { $momentum, setInterval, clearInterval });
  }
  return timers;
}

function startWorker() {
  const worker = new Worker(URL.createObjectURL(new Blob([WORKER], { type: "text/javascript" })));
  const $momentum = { worker, idToCallback: new Map<number, () => void>(), currentId: 0 };
  const order = (message: Order) => worker.postMessage(message);
  const clearOwn = clearInterval;

  // A "fire" may cross the order to stop, so the page's list decides.
  worker.onmessage = ({ data }: MessageEvent<{ id: number }>) => $momentum.idToCallback.get(data.id)?.();

  const starter =
    (type: Start) =>
    (callback: (...given: unknown[]) => void, delay = 0, ...given: unknown[]): number => {
      const id = $momentum.currentId++;
      $momentum.idToCallback.set(id, () => {
        if (type === "setTimeout") $momentum.idToCallback.delete(id);
        callback(...given);
      });
      order({ type, id, delay });
      return FIRST_HANDLE + id;
    };

  function clear(handle = 0): void {
    const id = handle - FIRST_HANDLE;
    if ($momentum.idToCallback.delete(id)) order({ type: "clearInterval", id });
    else clearOwn(handle);
  }

  return {
    $momentum,
    setInterval: starter("setInterval"),
    setTimeout: starter("setTimeout"),
    clearInterval: clear,
    clearTimeout: clear,
  };
}
