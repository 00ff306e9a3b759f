/*
 * Builds a full-window introduction of three slides and remembers when the student has left it.
 * Scrolling is the single source of the current place: the buttons only scroll, and the resulting
 * scroll event redraws the controls. Swiping therefore takes the same path as pressing a button.
 */
import { html, nothing, render } from "lit-html";
import { icon } from "../../../core/markup/icons";
import { platform } from "../../../native";
import "./helpslider.css";

const SLIDES = [
  { picture: "../images/help1.png", text: "Lectures to watch and to listen to" },
  { picture: "../images/help2.png", text: "Tests that show where you stand" },
  { picture: "../images/help3.png", text: "Experts who answer your questions" },
];

/** The help comes with each visit until the student has left it once. */
export function isHelpDue(): boolean {
  // A preference that was never set also differs from "true", so a new device gets the help.
  return platform.getPreference("helpsliderviewed") !== "true";
}

/** Fills the window until SKIP or DONE, then goes on. */
export function helpSlider(goOn: () => void): HTMLElement {
  const slider = document.createElement("section");
  slider.className = "helpslider";
  slider.ariaLabel = "What the app offers";
  // The preference is stored before going on, so that whatever goOn opens already finds the help
  // marked as viewed.
  const leave = () => {
    platform.setPreference("helpsliderviewed", "true");
    goOn();
  };
  const slideTo = (place: number) => {
    // Each slide is as wide as the slider: at a width of 400, place 2 scrolls to 800.
    slider.querySelector(".slides")?.scrollTo({ left: place * slider.clientWidth });
  };
  // Passes itself on so that scrolling can redraw. Rendering into the same element updates it in
  // place, which keeps the scroll position.
  const show = (place: number) => render(help_slider(place, { leave, slideTo, show }), slider);
  show(0);
  // The element isn't attached to the page here; the caller has to insert it.
  return slider;
}

interface Controls {
  leave(): void;
  slideTo(place: number): void;
  /** Shows the controls that belong to a slide. */
  show(place: number): void;
}

const help_slider = (place: number, { leave, slideTo, show }: Controls) => {
  const isLast = place === SLIDES.length - 1;
  const onSlideChange = ({ currentTarget }: Event) => {
    const { scrollLeft, clientWidth } = currentTarget as HTMLElement;
    // Rounding switches the controls halfway between slides: at a width of 400, an offset of 150
    // gives 0 and 250 gives 1.
    show(Math.round(scrollLeft / clientWidth));
  };
  return html`
    <div class="slides" @scroll=${onSlideChange}>
      ${SLIDES.map(
        ({ picture, text }) => html`
          <figure><img src=${picture} alt="" width="600" height="600" /><figcaption>${text}</figcaption></figure>`,
      )}
    </div>
    <nav>
      <button type="button" ?hidden=${isLast} @click=${leave}>SKIP</button>
      <div class="bullets">
        ${SLIDES.map(
          (_, bullet) => html`
            <button type="button" aria-label="Page ${bullet + 1}" aria-current=${bullet === place ? "page" : nothing}
              @click=${() => slideTo(bullet)}></button>`,
        )}
      </div>
      <button type="button" class="next" aria-label=${isLast ? "DONE" : "Next"}
        @click=${() => (isLast ? leave() : slideTo(place + 1))}>${isLast ? "DONE" : icon("chevron-right")}</button>
    </nav>`;
};
