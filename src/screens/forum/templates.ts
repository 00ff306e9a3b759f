import { html } from "lit-html";
import { icon } from "../../core/markup/icons";
import type { Card } from "./list/cards";

/** Group, subject and chapter of a question, as far as the device knows them. */
export const questionPath = ({ grouptitle, subjecttitle, coursetitle }: Card) => html`
  <p class="question_path soft">
    ${[grouptitle, subjecttitle, coursetitle]
      .filter(Boolean)
      .map(
        (part, place, { length }) =>
          html`<span>${part}${place < length - 1 ? icon("chevron-right") : ""}</span>`,
      )}
  </p>`;

export const expertBadge = (label: string, open: (event: Event) => void) => html`
  <button type="button" class="expert_badge" @click=${open}>${label}<span aria-hidden="true">e</span></button>`;
