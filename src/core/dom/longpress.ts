/** Milliseconds. So long that nobody comes upon it by chance. */
const LONG_PRESS = 7000;

/** Tells the `data-nid` of the row on which a finger has rested. */
export function onLongPress(list: Element | null, run: (nid: string) => void): void {
  let pressed = Number.POSITIVE_INFINITY;
  const press = () => {
    pressed = Date.now();
  };
  const release = (event: Event) => {
    const nid = (event.target as Element).closest<HTMLElement>("[data-nid]")?.dataset.nid;
    if (!nid || Date.now() - pressed < LONG_PRESS) return;
    // The release would open the item too.
    event.preventDefault();
    run(nid);
  };
  list?.addEventListener("touchstart", press, { passive: true });
  list?.addEventListener("touchend", release);
}
