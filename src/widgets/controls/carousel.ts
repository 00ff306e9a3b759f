/*
 * Builds a strip of pictures that scrolls sideways, with a bullet for each when there are several.
 * The timer and the bullets only scroll the strip; the scroll event then works out which picture
 * is in view and redraws the bullets, so a swipe takes the same path. `play` is both the start and
 * the stop of the timer, depending on whether `life` has ended.
 */
import { html, nothing, render } from "lit-html";
import "./carousel.css";

/**
 * Without `open` the picture is drawn as a disabled button.
 */
export interface Slide {
  banner: string;
  open?: () => void;
}

const SECONDS_A_SLIDE = 5;
const SPARE_PICTURE = "../images/banner1.png";

/** Pictures that turn by themselves while the screen lives, unless a finger or the focus is on them. One stands still. */
export function carousel(slides: readonly Slide[], life: AbortSignal): HTMLElement {
  const element = document.createElement("section");
  element.className = "carousel";
  element.ariaLabel = "News";
  // Set from the scroll position alone, so it follows what is in view, however it got there.
  let current = 0;
  let timer = 0;

  const slideTo = (place: number) =>
    element.querySelector(".banners")?.scrollTo({ left: place * element.clientWidth });
  const isHeld = () => element.matches(":active") || element.querySelector(":focus-visible") !== null;
  // Clears the old timer first, so there is never more than one, and each call begins a full wait
  // anew.
  const play = () => {
    clearInterval(timer);
    if (life.aborted || slides.length < 2 || matchMedia("(prefers-reduced-motion: reduce)").matches) return;
    // While held, a turn is skipped and the timer runs on. After the last of three, (2 + 1) % 3
    // leads back to 0.
    timer = window.setInterval(
      () => isHeld() || slideTo((current + 1) % slides.length),
      SECONDS_A_SLIDE * 1000,
    );
  };
  const onScroll = ({ currentTarget }: Event) => {
    // In a strip 300 pixels wide, a position of 640 gives 2.13 and so place 2.
    current = Math.round((currentTarget as Element).scrollLeft / element.clientWidth);
    draw();
  };
  const bullet = (_: Slide, place: number) => html`
    <button type="button" aria-label="Show banner ${place + 1}" aria-current=${place === current ? "true" : nothing}
      @click=${() => slideTo(place)}></button>`;
  const draw = () =>
    render(
      html`
        <div class="banners" @scroll=${onScroll}>${slides.map(slide)}</div>
        ${slides.length > 1 ? html`<div class="banner_bullets">${slides.map(bullet)}</div>` : nothing}`,
      element,
    );

  // A tap on a bullet or picture restarts the wait, so the next turn doesn't follow right behind
  // it.
  element.addEventListener("click", play);
  // By then `life.aborted` is true, so `play` clears the timer and sets no new one.
  life.addEventListener("abort", play);
  draw();
  play();
  return element;
}

const slide = ({ banner, open }: Slide, place: number) => html`
  <button type="button" aria-label="Banner ${place + 1}" ?disabled=${!open} @click=${open}>
    <img src=${banner} alt="" @error=${replacePicture} />
  </button>`;

function replacePicture({ currentTarget }: Event): void {
  const picture = currentTarget as HTMLImageElement;
  // Should the spare picture fail too, the comparison ends it there instead of loading it over and
  // over. The attribute is compared because the `src` property gives the resolved address.
  if (picture.getAttribute("src") !== SPARE_PICTURE) picture.src = SPARE_PICTURE;
}
