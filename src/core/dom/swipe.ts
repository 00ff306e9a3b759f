export interface Point {
  x: number;
  y: number;
}

/** What a swipe does, by the way that the finger goes. It is told where the finger came down. */
export type Swipes = Partial<Record<"left" | "right", (start: Point) => void>>;

/** In pixels; a finger that only taps slips less. */
const SHORTEST = 48;

/** Returns nothing for a tap, and for a finger that rather goes up or down. */
export function swipeDirection(start: Point, end: Point): keyof Swipes | undefined {
  const across = end.x - start.x;
  if (Math.abs(across) < Math.max(SHORTEST, 2 * Math.abs(end.y - start.y))) return undefined;
  return across < 0 ? "left" : "right";
}

/**
 * Listens for swipes of one finger, until the signal ends or the element goes. Touch events, since pointer events
 * would have to take sideways scrolling away from the browser: a finger that has moved a wide table or a zoomed
 * page has not swiped.
 */
export function onSwipe(element: HTMLElement, swipes: Swipes, signal?: AbortSignal): void {
  let down: { start: Point; scrolled: number } | undefined;

  const begin = (event: TouchEvent) => {
    const [finger, second] = event.touches;
    down = finger && !second ? { start: pointOf(finger), scrolled: scrolledSideways(event) } : undefined;
  };
  const end = (event: TouchEvent) => {
    const [finger] = event.changedTouches;
    const begun = down;
    down = undefined;
    if (!begun || !finger || begun.scrolled !== scrolledSideways(event)) return;
    const direction = swipeDirection(begun.start, pointOf(finger));
    if (direction) swipes[direction]?.(begun.start);
  };
  element.addEventListener("touchstart", begin, { passive: true, signal });
  element.addEventListener("touchend", end, { passive: true, signal });
}

const pointOf = ({ clientX, clientY }: Touch): Point => ({ x: clientX, y: clientY });

function scrolledSideways(event: Event): number {
  const around = event.composedPath().filter((target) => target instanceof Element);
  return around.reduce((sum, { scrollLeft }) => sum + scrollLeft, window.visualViewport?.offsetLeft ?? 0);
}
