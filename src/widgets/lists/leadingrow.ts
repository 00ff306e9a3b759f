import { html, type nothing, type TemplateResult } from "lit-html";
import { icon } from "../../core/markup/icons";
import "./leadingrow.css";

interface LeadingRow {
  /** An icon or a picture. */
  sign: TemplateResult;
  title: string;
  /** What stands below the title. */
  detail?: TemplateResult | typeof nothing;
  /** Before the arrow. */
  figure?: TemplateResult;
}

/** What stands in a row that leads on to a screen of its own. */
export const leadingRow = ({ sign, title, detail, figure }: LeadingRow, open: () => void) => html`
  <button type="button" class="grow leading" @click=${open}>
    <span class="sign">${sign}</span>
    <span class="text">${title} ${detail}</span>
    ${figure} ${icon("chevron-right")}
  </button>`;
