import { isInert } from "./inert";
import { scroller } from "./page";

/** Off where taps come from a script, which is quicker than any finger and means what it taps. */
export const tapRule = { isOn: true };

/** Milliseconds for which a further tap on a spot is still meant for what lay there before. */
const HABIT = 300;
/** In pixels: a finger that taps again comes down within the width of a button. */
const SPOT = 44;

const CONTROL =
  "a, button, input, label, select, summary, textarea, [role=button], [role=link], [role=option], [role=tab]";

/** All that a tap raises. Scrolling never waits for an answer to the touches. */
const EVENTS = ["pointerdown", "pointerup", "touchstart", "touchend", "mousedown", "mouseup", "click"];

/** What moves the page without a change to its nodes. */
const MOVES = ["scroll", "animationend", "transitionend", "load", "resize"];

/** The last tap, from the moment in which the finger came down. */
interface Tap {
  x: number;
  y: number;
  began: number;
  /** What lies on its spot now, and when that last became something else. */
  sight: unknown;
  changed: number;
  isRefused: boolean;
  hasClicked: boolean;
}

let tap: Tap | undefined;
/** What comes into view with the next picture of the page, and when the last such thing did. */
let arriving: Element[] = [];
let arrived = Number.NEGATIVE_INFINITY;
let isStale = false;

const changes = new MutationObserver(lookAgain);

/**
 * From now on a tap is meant for what the finger saw: nothing takes one that began before it came into view nor, for
 * a moment after that, a further one on the spot that was tapped last. A control that stays as it is, or is drawn anew
 * like that, takes them as quickly as they come.
 */
export function guardTaps(): void {
  for (const type of EVENTS) addEventListener(type, check, { capture: true, passive: isTouch(type) });
  // The finger scrolls.
  addEventListener("pointercancel", () => (tap = undefined), { capture: true });
  const attributeFilter = ["aria-label", "class", "hidden", "open"];
  changes.observe(document, { subtree: true, childList: true, characterData: true, attributeFilter });
  for (const type of MOVES) addEventListener(type, lookAgain, { capture: true, passive: true });
}

/** Tells that a part of the page is new, although its controls may look as before, like "Next", "Back" and "Ok". */
export function appears(part: Element | null = scroller()): void {
  if (part) arriving.push(part);
  lookAgain();
}

const isTouch = (type: string) => type.startsWith("touch");

function lookAgain(): void {
  if (isStale || !(tap || arriving.length)) return;
  isStale = true;
  requestAnimationFrame(look);
}

function look(): void {
  if (!isStale) return;
  isStale = false;
  const sight = tap && sightAt(tap.x, tap.y);
  const now = performance.now();
  if (tap && !isSame(tap.sight, sight)) Object.assign(tap, { sight, changed: now });
  // Beneath a layer nobody sees it come.
  if (!arriving.every(isInert)) arrived = now;
  arriving = [];
}

/**
 * Controls are known by their words: one may be drawn anew without a change, another changes and stays. How much of a
 * download has come is no change of what its button does.
 */
function sightAt(x: number, y: number): unknown {
  const element = document.elementFromPoint(x, y);
  const control = element?.closest(CONTROL);
  if (!control) return element;
  const words = (control.ariaLabel ?? control.textContent ?? "")
    .replace(/\d+%/g, "")
    .replace(/\s+/g, " ")
    .trim();
  return [control.id, control.closest("details")?.open, words].join();
}

/** A detail that comes late, like how much of a chapter has been seen, only adds to a control's words. */
const isSame = (before: unknown, now: unknown) =>
  before === now || (typeof now === "string" && now.startsWith(`${before} `));

function check(event: Event): void {
  if (!tapRule.isOn) return;
  if (event.type === "pointerdown") begin(event as PointerEvent);
  // Keys and screen readers click without a finger.
  if (!tap || tap.hasClicked || (event.type === "click" && (event as MouseEvent).detail === 0)) return;
  if (event.type === "mousedown" || event.type === "click") {
    look();
    if (Math.max(arrived, tap.changed) >= tap.began) tap.isRefused = true;
  }
  tap.hasClicked = event.type === "click";
  if (!tap.isRefused) return;
  event.stopImmediatePropagation();
  if (!isTouch(event.type)) event.preventDefault();
}

function begin({ x, y, timeStamp: began, isPrimary }: PointerEvent): void {
  if (!isPrimary) return;
  look();
  const last = tap && Math.hypot(x - tap.x, y - tap.y) < SPOT ? tap : undefined;
  const changed = last?.changed ?? Number.NEGATIVE_INFINITY;
  const news = Math.max(arrived, changed);
  const isFromHabit = last !== undefined && last.began <= news && began < news + HABIT;
  const isRefused = began <= arrived || isFromHabit;
  // A third tap is as hasty as the second.
  tap = {
    x,
    y,
    began: isFromHabit ? last.began : began,
    sight: sightAt(x, y),
    changed,
    isRefused,
    hasClicked: false,
  };
}
