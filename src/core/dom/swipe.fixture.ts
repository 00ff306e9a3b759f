type Place = [x: number, y: number];

/** Raises the event for these fingers. */
export function touch(target: Element, type: "touchstart" | "touchend", ...places: Place[]): void {
  const fingers = places.map(
    ([clientX, clientY], identifier) => new Touch({ identifier, target, clientX, clientY }),
  );
  const touches = type === "touchstart" ? fingers : [];
  target.dispatchEvent(new TouchEvent(type, { bubbles: true, touches, changedTouches: fingers }));
}

export function swipe(selector: string, from: Place, to: Place): void {
  const target = document.querySelector(selector);
  if (!target) throw new Error(`${selector} is not in the page`);
  touch(target, "touchstart", from);
  touch(target, "touchend", to);
}
