// The web view slows down the timers of a page that is out of sight, but not those of a worker.

type Order = { type: "setInterval"; id: number; delay: number } | { type: "clearInterval"; id: number };

const WORKER = `
  const idMap = new Map();
  onmessage = ({ data: { type, id, delay } }) => {
    if (type === "setInterval") idMap.set(id, setInterval(() => postMessage({ type: "fire", id }), delay));
    if (type === "clearInterval") {
      clearInterval(idMap.get(id));
      idMap.delete(id);
    }
  };`;

/** Callers get ids from here on: far from the page's own, and never 0, which libraries take for "no timer". */
const FIRST_HANDLE = 2 ** 30;

let isInstalled = false;

/** From now on the page's intervals are kept by a worker. Those that already run stay as they are. */
export function installWorkerTimers(): void {
  if (isInstalled) return;
  isInstalled = true;
  const worker = new Worker(URL.createObjectURL(new Blob([WORKER], { type: "text/javascript" })));
  const $momentum = { worker, idToCallback: new Map<number, () => void>(), currentId: 0 };
  const order = (message: Order) => worker.postMessage(message);
  const clearOwn = clearInterval;

  // A "fire" may cross the order to stop, so the page's list decides.
  worker.onmessage = ({ data }: MessageEvent<{ id: number }>) => $momentum.idToCallback.get(data.id)?.();

  Object.assign(globalThis, {
    $momentum,
    setInterval(callback: (...given: unknown[]) => void, delay = 0, ...given: unknown[]): number {
      const id = $momentum.currentId++;
      $momentum.idToCallback.set(id, () => callback(...given));
      order({ type: "setInterval", id, delay });
      return FIRST_HANDLE + id;
    },
    clearInterval(handle = 0): void {
      const id = handle - FIRST_HANDLE;
      if ($momentum.idToCallback.delete(id)) order({ type: "clearInterval", id });
      else clearOwn(handle);
    },
  });
}
