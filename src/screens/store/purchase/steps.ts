import { html, nothing } from "lit-html";
import { type IconName, icon } from "../../../core/markup/icons";
import "./purchase.css";

const STEPS = {
  CART: "cart",
  BILLING: "document",
  ENROLLMENT: "edit",
  CONFIRMATION: "check",
} satisfies Record<string, IconName>;

/** The frame of a step of the purchase: the bar with those reached so far, and the step's own content. */
export function purchaseStep(step: keyof typeof STEPS, content: unknown) {
  const reached = Object.keys(STEPS).indexOf(step);
  return html`
    <ol id="cart_nav" aria-label="Steps of the purchase">
      ${Object.entries(STEPS).map(
        ([name, sign], place) => html`
          <li class=${place <= reached ? "current" : ""} aria-current=${name === step ? "step" : nothing}>
            ${icon(sign)}${place + 1}. ${name}
          </li>`,
      )}
    </ol>
    <div class="page narrow above_bar purchase">${content}</div>`;
}
