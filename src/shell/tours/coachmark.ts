/*
 * Shows a tour as a dialog layer that goes through its steps one element at a time.
 * `startCoachmark` opens the layer; each change of step renders the same template into it and
 * measures afresh where the light and the tooltip go. The buttons, Escape and the back key all end
 * in `closeLayer`, and the `dialogclose` event then reports the ending to `onEnd`. A new tour
 * first closes the one it finds on the page.
 */
import { html, render } from "lit-html";
import { closeLayer, openLayer } from "../../core/dialogs";
import { closesOnBack } from "../frame/back/back";
import { place } from "./placement";
import type { Step } from "./tours";
import "./coachmark.css";

/** "Left" stands for the back key, and for whatever else takes the page away. */
export type Ending = "Skip" | "Done" | "Left";

/** Dims the page but for one element at a time, and tells what that is for. */
export class InitiateCoachmark {
  readonly #steps: readonly Step[];
  readonly #onEnd: (ending: Ending) => void;
  /**
   * Undefined until the layer is open; before that `changePosition` does nothing and
   * `skipCoachmark` has nothing to close.
   */
  #layer: HTMLElement | undefined;
  #index = 0;
  /**
   * Whatever closes the layer without passing through `skipCoachmark` is reported with this first
   * value.
   */
  #ending: Ending = "Left";

  constructor(steps: readonly Step[], onEnd: (ending: Ending) => void) {
    this.#steps = steps;
    this.#onEnd = onEnd;
  }

  startCoachmark(life: AbortSignal): void {
    removeCoachMark();
    const layer = openLayer({ class: "tour", "aria-label": "Tour" }, this.#template(), life);
    this.#layer = layer;
    // `removeCoachMark` finds a tour by this class on the parent. Without it neither the back key
    // nor the next tour could close this one.
    layer.parentElement?.classList.add("tour_overlay");
    // Takes both window listeners away with the layer; otherwise they would outlive it and hold on
    // to this tour.
    const showing = new AbortController();
    const { signal } = showing;
    layer.addEventListener("dialogclose", () => {
      showing.abort();
      this.#onEnd(this.#ending);
    });
    // Escape doesn't set `#ending`, so it counts as "Left" and not as "Skip".
    window.addEventListener("keydown", ({ key }) => key === "Escape" && closeLayer(layer), { signal });
    window.addEventListener("resize", () => this.#place(layer), { signal });
    // Renders the first step again, now that `#layer` is set, for the placing and the focus that
    // come with it.
    this.changePosition(0);
  }

  changePosition(index: number): void {
    const layer = this.#layer;
    if (!layer) return;
    this.#index = index;
    render(this.#template(), layer);
    // Must follow the render, since the tooltip's size depends on the words of the new step.
    this.#place(layer);
    // The button that was pressed may be of no use on this step.
    if (!layer.querySelector("button:focus:enabled")) {
      // Takes the first match in the document: Done on the last step, where it stands before the
      // disabled Next, and Next on the others.
      layer.querySelector<HTMLElement>(".done_button, .next_button")?.focus();
    }
  }

  skipCoachmark(ending: Ending): void {
    // Stored before the closing, because the `dialogclose` handler reads it.
    this.#ending = ending;
    if (this.#layer) closeLayer(this.#layer);
  }

  #template() {
    const index = this.#index;
    const { length } = this.#steps;
    // With a single step, index 0 is already the last: Done shows at once, and Back and Next are
    // hidden.
    const isLast = index === length - 1;
    const leave = isLast ? "Done" : "Skip";
    return html`
      <div class="helper_layer"></div>
      <div class="tool_tip">
        <span class="tool_tip_arrow"></span>
        <div aria-live="polite" aria-atomic="true">
          <h2 class="tool_tip_title">${this.#steps[index]?.intro}</h2>
          <p class="tool_tip_description">${this.#steps[index]?.description}</p>
        </div>
        <div class="tour_buttons">
          <button type="button" class="button ${isLast ? "done_button" : "quiet skip_button"}"
            @click=${() => this.skipCoachmark(leave)}>${leave}</button>
          <button type="button" class="button quiet prev_button" ?hidden=${length === 1} ?disabled=${index === 0}
            @click=${() => this.changePosition(index - 1)}>Back</button>
          <button type="button" class="button ${isLast ? "quiet" : ""} next_button" ?hidden=${length === 1}
            ?disabled=${isLast} @click=${() => this.changePosition(index + 1)}>Next</button>
        </div>
      </div>`;
  }

  #place(layer: HTMLElement): void {
    const step = this.#steps[this.#index];
    const element = step && document.querySelector(step.element);
    const tip = layer.querySelector<HTMLElement>(".tool_tip");
    if (!step || !element || !tip) return;
    // Scrolling moves the element, so it comes before the measuring.
    if (!element.closest("#header_wrapper, #footer_wrapper")) element.scrollIntoView({ block: "nearest" });
    // The layer's box serves as the window's, and the name `window` hides the global one from here
    // on.
    const [box, size, window] = [element, tip, layer].map((part) => part.getBoundingClientRect());
    if (!box || !size || !window) return;
    const { light, tooltip, arrow } = place(box, step, size, window);
    // `Box` is an interface and has no implicit index signature; the spread gives a plain object
    // type that `setPixels` accepts.
    setPixels(layer.querySelector(".helper_layer"), { ...light });
    setPixels(tip, tooltip);
    setPixels(tip.querySelector(".tool_tip_arrow"), { left: arrow.left });
    tip.dataset.arrow = arrow.edge;
  }
}

function setPixels(element: HTMLElement | null, lengths: Record<string, number>): void {
  for (const [name, length] of Object.entries(lengths)) element?.style.setProperty(name, `${length}px`);
}

/** True when a tour was showing. */
function removeCoachMark(): boolean {
  const tour = document.querySelector(".tour_overlay > .tour");
  if (tour) closeLayer(tour);
  return tour !== null;
}

closesOnBack("tour", removeCoachMark);
