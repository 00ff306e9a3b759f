type Spot = readonly [x: number, y: number];

async function raise(type: string, [clientX, clientY]: Spot): Promise<void> {
  const details = { bubbles: true, cancelable: true, clientX, clientY, detail: 1, isPrimary: true };
  const event = new PointerEvent(type, details);
  // A test may keep a clock of its own.
  Object.defineProperty(event, "timeStamp", { value: performance.now() });
  document.elementFromPoint(clientX, clientY)?.dispatchEvent(event);
}

/** A finger comes down. Each event reaches what lies there by then, as in a browser. */
export async function press(spot: Spot): Promise<void> {
  await raise("pointerdown", spot);
}

export async function lift(spot: Spot): Promise<void> {
  for (const type of ["pointerup", "mousedown", "mouseup", "click"]) await raise(type, spot);
}

export async function tap(spot: Spot): Promise<void> {
  await press(spot);
  await lift(spot);
}
