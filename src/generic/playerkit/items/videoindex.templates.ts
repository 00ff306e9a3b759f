/*
 * Draws the parts of a video index: an item, an arrow and the button that opens the list. The
 * templates keep no state; the caller passes in the layout and the functions to run, and the
 * alignment selects the classes and pictures.
 */
import { html } from "lit-html";
import { styleMap } from "lit-html/directives/style-map.js";
import { type IconName, icon } from "../../../core/markup/icons";
import { pageGlobals } from "../page/globals";
import type { IndexItem } from "./items";

export type Alignment = keyof typeof LOOKS;

/**
 * The keys are the possible alignments, from which the Alignment type is derived. Each has one
 * class for items with a poster and one for items with a title alone.
 */
const LOOKS = {
  horizontal: { image: "horizontalIndexCarouselImage", text: "horizontalIndexCarouselText" },
  vertical: { image: "verticalImage", text: "vertical-carousal-item-title" },
  normal: { image: "normalIndexCarouselImage", text: "normalIndexCarouselText" },
};

interface Size {
  width: number;
  height: number;
}

export interface Layout {
  alignment: Alignment;
  image: Size;
  text: Size;
}

/**
 * The height is a minimum, so a long title can make the button grow, while the width is fixed.
 */
const pixels = ({ width, height }: Size) => styleMap({ width: `${width}px`, minHeight: `${height}px` });

/**
 * With a poster the title is the picture's alternative text, and the visible title is hidden from
 * screen readers so that it isn't read twice. Without one the visible title is all there is to
 * name the button.
 */
export function indexitem(item: IndexItem, { alignment, image, text }: Layout, play: () => void) {
  const { title, description, poster } = item;
  return html`
    <button
      type="button" title=${description} @click=${play}
      class="index_item ${LOOKS[alignment][poster ? "image" : "text"]}" style=${pixels(poster ? image : text)}
    >
      ${poster ? html`<img src=${poster} alt=${title} width=${image.width} height=${image.height}>` : ""}
      <span class="itemtitle" aria-hidden=${!!poster}>${title}</span>
    </button>`;
}

export const arrow = (
  label: string,
  drawing: IconName,
  move: () => void,
  hold?: (event: Event) => void,
) => html`
  <button type="button" class="index_arrow" aria-label=${label} @click=${move} @pointerdown=${hold}>
    ${icon(drawing)}
  </button>`;

export function slidebutton(alignment: Alignment, toggle: () => void) {
  const picture = alignment === "normal" ? "normalModeIcon" : "btn_slide1";
  const src = `${pageGlobals.static_server ?? ""}/modules/vesk_index/images/${picture}.png`;
  // If the picture fails to load, the word takes its place, so the button doesn't look empty.
  const spell = ({ target }: Event) => (target as Element).replaceWith("INDEX");
  return html`
    <button
      type="button" id=${alignment === "vertical" ? "btn-slide-vertical" : "btn-slide"}
      aria-label="Index" aria-expanded="false" @click=${toggle}
    >${
      alignment === "vertical"
        ? html`<span id="slidericon"><span id="vsicontext">INDEX</span></span>`
        : html`<img id="slidericon" src=${src} alt="" @error=${spell}>`
    }</button>`;
}
