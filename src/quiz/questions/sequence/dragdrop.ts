import type Sortable from "sortablejs";
import { logError } from "../../../native/guard";

/** Milliseconds that a finger rests on an item's text before it drags; a quicker one scrolls. */
const HOLD = 150;

/** The package keeps every list until it is destroyed; only one is ever on screen. */
let sortable: Sortable | undefined;

/** Lets the items be dragged. The list is only told of a move: its own drawing puts the items in order. */
export async function initDragDrop(
  list: HTMLElement,
  move: (from: number, to: number) => void,
): Promise<void> {
  const loaded = await import("sortablejs").catch((error) => logError("Dragging is not available: ", error));
  // A list that has gone meanwhile must not take the dragging from the one on screen.
  if (!loaded || !list.isConnected) return;

  let home: Node | null = null;
  sortable?.destroy();
  sortable = loaded.default.create(list, {
    animation: 150,
    delayOnTouchOnly: true,
    touchStartThreshold: 8,
    // The web view's own dragging needs a long press and doesn't scroll the page.
    forceFallback: true,
    scrollSensitivity: 120,
    filter: "button",
    preventOnFilter: false,
    onStart: ({ item }) => {
      home = item.nextSibling;
    },
    onEnd: ({ item, oldDraggableIndex: from = 0, newDraggableIndex: to = from }) => {
      list.insertBefore(item, home);
      if (from !== to) move(from, to);
      // The package swallows the click that follows a drag. A finger makes none, and would lose its next tap.
      setTimeout(() => list.click());
    },
  });

  const chooseDelay = ({ target }: Event) =>
    sortable?.option("delay", (target as Element).closest(".grip") ? 0 : HOLD);
  list.addEventListener("pointerdown", chooseDelay, { capture: true });
  // A drag that drifts sideways is no swipe to the next question.
  list.addEventListener("touchstart", (event) => event.stopPropagation(), { passive: true });
}
