/*
 * Builds a list of a video's index items that opens and closes beside the video, and makes the
 * playback skip what lies between the items. The items are fetched and the container measured
 * first; then the button is placed next to the container and the list is drawn inside. Whether the
 * list is open is held in the container's closed class alone. Opening pauses the video and closing
 * plays it, so choosing an item seeks first and then closes.
 */
import { html, render } from "lit-html";
import { KitManager } from "../player/manager";
import { chainOf, fetchItems, type IndexItem } from "./items";
import { type Alignment, arrow, indexitem, type Layout, slidebutton } from "./videoindex.templates";
import "./videoindex.css";

const GAP = 5;

/** Shows the items of an index in the container, behind a button. The play type "index" plays only them. */
export async function VideoIndex(
  container: HTMLElement,
  indexid: string,
  playtype?: string | null,
  alignment?: string | null,
  thumbWidth?: number,
  thumbHeight?: number,
  numberOfItems?: number | null,
): Promise<void> {
  const items = await fetchItems(indexid);
  const layout = layoutOf(alignment ?? "", thumbWidth, thumbHeight);
  // Measured before the classes are added, since the closed state may change the size that the
  // pages and the open width depend on.
  const room = container.getBoundingClientRect();
  container.classList.add("video_index", `${layout.alignment}Container`, "closed");

  const handle = document.createDocumentFragment();
  render(slidebutton(layout.alignment, toggle), handle);
  // Looked up before the fragment is inserted, because inserting it moves its children out and
  // leaves it empty.
  const button = handle.querySelector("button");
  container[layout.alignment === "normal" ? "before" : "after"](handle);

  function setOpen(isOpen: boolean): void {
    container.classList.toggle("closed", !isOpen);
    button?.setAttribute("aria-expanded", String(isOpen));
    if (isOpen) KitManager.pauseVideo();
    else KitManager.playVideo();
  }
  function toggle(): void {
    setOpen(container.classList.contains("closed"));
  }
  const draw = (item: IndexItem) =>
    indexitem(item, layout, () => {
      KitManager.seekVideo(item.startduration);
      setOpen(false);
    });

  // In the normal alignment each entry is a page of several items; in the others each item is an
  // entry of its own.
  const entries = layout.alignment === "normal" ? pagesOf(items, layout, room) : items.map((item) => [item]);
  const list = html`<div class="index_list">${entries.map((entry) => html`<div>${entry.map(draw)}</div>`)}</div>`;
  if (layout.alignment === "vertical") {
    const visible = numberOfItems || 5;
    container.style.removeProperty("width");
    container.style.setProperty("--open-width", `${room.width}px`);
    render(upright(container, list, items.length > visible), container);
    // The heights exist only after rendering, so the list is drawn first. Three visible entries
    // 100 high give 3 * (100 + 5), or 315 pixels.
    const shown = [...container.querySelectorAll<HTMLElement>(".index_list > div")].slice(0, visible);
    container.style.setProperty(
      "--list-height",
      `${shown.reduce((sum, entry) => sum + entry.offsetHeight + GAP, 0)}px`,
    );
  } else {
    render(sideways(container, list, layout), container);
  }

  // A missing or empty play type counts as index.
  if (playtype && playtype !== "index") return;
  // With items at 10 to 20 and 40 to 50, the video jumps to 40 when it reaches 20 and pauses at
  // 50. Fewer than two items give no chain, so a single item plays on past its end.
  for (const { at, to } of chainOf(items)) {
    KitManager.onVideoDuration(at, () =>
      to === undefined ? KitManager.pauseVideo() : KitManager.seekVideo(to),
    );
  }
}

/**
 * The word is matched without regard to case, and an unknown one gives horizontal. A size of 0
 * counts as missing. With no sizes given, images are 180 by 100 and titles 250 by 25, or 175 by 95
 * in the normal alignment.
 */
function layoutOf(word: string, width?: number, height?: number): Layout {
  const alignment: Alignment =
    (["vertical", "normal"] as const).find((name) => name === word.toLowerCase()) ?? "horizontal";
  const image = { width: width || 180, height: height || 100 };
  const text =
    alignment === "normal"
      ? { width: image.width - GAP, height: image.height - GAP }
      : { width: width || 250, height: height || 25 };
  return { alignment, image, text };
}

/**
 * A room 800 by 240 with images of 180 by 100 fits 2 rows of 4, so 20 items make pages of 8, 8 and
 * 4. If not even one image fits, all items share one page, which also avoids a remainder by zero.
 */
function pagesOf(items: IndexItem[], { image }: Layout, room: DOMRect): IndexItem[][] {
  const fitting = Math.floor(room.height / (image.height + 10)) * Math.floor(room.width / (image.width + 10));
  const size = fitting || items.length;
  return items.flatMap((_, index) => (index % size ? [] : [items.slice(index, index + size)]));
}

function sideways(container: Element, list: unknown, { alignment, image }: Layout) {
  const move = (direction: number) => () => {
    // Looked up at each click, because the list isn't in the container yet when the arrows are
    // made.
    const strip = container.querySelector(".index_list") as Element;
    // A container 560 wide with images of 180 moves 3 items, or 555 pixels. The lower limit of 1
    // keeps the arrows working in a container narrower than half an image.
    const items = Math.max(1, Math.round(container.clientWidth / image.width));
    const distance = alignment === "normal" ? strip.clientWidth + GAP : items * (image.width + GAP);
    strip.scrollBy({ left: direction * distance, behavior: "smooth" });
  };
  return html`${arrow("Earlier items", "chevron-left", move(-1))}${list}${arrow("Later items", "chevron-right", move(1))}`;
}

/** Its arrows go on moving while they are held. */
function upright(container: Element, list: unknown, hasArrows: boolean) {
  const step = (direction: number) => () => {
    const strip = container.querySelector(".index_list") as Element;
    strip.scrollBy({
      top: direction * ((strip.firstElementChild?.clientHeight ?? 0) + GAP),
      behavior: "smooth",
    });
  };
  // The first repeat comes after 300 milliseconds, so a shorter press moves by its click alone.
  // The ends are listened for on the window, so letting go outside the arrow stops the timer too.
  // Clearing it a second time does no harm.
  const hold = (direction: number) => () => {
    const timer = setInterval(step(direction), 300);
    for (const end of ["pointerup", "pointercancel"])
      addEventListener(end, () => clearInterval(timer), { once: true });
  };
  if (!hasArrows) return list;
  return html`
    ${arrow("Earlier items", "chevron-up", step(-1), hold(-1))}
    ${list}
    ${arrow("Later items", "chevron-down", step(1), hold(1))}`;
}
