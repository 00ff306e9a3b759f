import { html, nothing } from "lit-html";
import { type IconName, icon } from "./icons";

interface RoundButton {
  label: string;
  sign: IconName;
  id?: string;
  className?: string;
}

/** The one round button of a screen. It stands on a strip of the page, so that nothing to tap or read lies beneath it. */
export const roundButton = ({ label, sign, id, className = "" }: RoundButton, run: () => void) => html`
  <div class="floating_strip ${className}">
    <button type="button" id=${id ?? nothing} class="floating" aria-label=${label} @click=${run}>${icon(sign)}</button>
  </div>`;
