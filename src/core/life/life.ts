// Who is on display, and who is about to be. What a screen opens ends with it, unless it names another life.

/** The life of what outlasts every screen. */
export const PAGE_LIFE: AbortSignal = new AbortController().signal;

/** The lives of the screens on display, the topmost last. */
let lives: AbortSignal[] = [];

/** What is about to take over: a screen that loads, a device that turns for it, another page. */
const arrivals = new Set<Promise<unknown>>();
const waiting = new Set<() => void>();

/** The life of what is opened while there is no screen. It ends when one comes. */
let interim = new AbortController();

let approach = new AbortController();

/** The life of the screen that draws or, when none does, is on display. */
export function currentLife(): AbortSignal {
  return lives.filter(({ aborted }) => !aborted).at(-1) ?? interim.signal;
}

/** A screen draws, over those that are there. */
export function enterLife(life: AbortSignal): void {
  lives = [...lives.filter(({ aborted }) => !aborted), life];
}

/** That screen has taken the place of all others. */
export function takeOver(life: AbortSignal): void {
  lives = [life];
  interim.abort();
  interim = new AbortController();
}

/** Until that promise settles, the progress indicator and whatever else asks `whenSettled` waits for it. */
export function awaitArrival(arrival: Promise<unknown>): void {
  arrivals.add(arrival);
  const settle = () => {
    arrivals.delete(arrival);
    if (arrivals.size) return;
    const due = [...waiting];
    waiting.clear();
    for (const run of due) run();
  };
  arrival.then(settle, settle);
}

/** Runs once nothing is about to take over: at once when nothing is. */
export function whenSettled(run: () => void): void {
  if (arrivals.size) waiting.add(run);
  else run();
}

/** Goes on once the student sees what the page has drawn so far. */
export function nextPicture(): Promise<void> {
  return new Promise((seen) => requestAnimationFrame(() => setTimeout(seen)));
}

/** The same for what is in no hurry: a tap is answered first. */
export function spareMoment(): Promise<void> {
  return new Promise((free) =>
    requestAnimationFrame(() => requestIdleCallback(() => free(), { timeout: 100 })),
  );
}

/** Goes on once nothing is about to take over, and the student sees what there is. */
export async function inSight(): Promise<void> {
  await new Promise<void>((settled) => whenSettled(settled));
  await nextPicture();
}

/**
 * Called by what takes a while before it opens a screen. The signal ends once the student does something else, who
 * presses back or opens another screen.
 */
export function beginApproach(): AbortSignal {
  endApproach();
  approach = new AbortController();
  return approach.signal;
}

export function endApproach(): void {
  approach.abort();
}
