import { html } from "lit-html";
import { safeHtml } from "../../../core/markup/safehtml";
import type { Section } from "../../../services/catalogue/quiz";
import { foldable } from "../../../widgets/controls/foldable";
import { markup } from "./markup";

/** A section's text above one of its questions; a long one is folded. */
export const sectionBox = ({ title, body }: Section) => html`
  <fieldset class="section_box">
    <legend>${safeHtml(title, "text")}</legend>
    ${foldable(markup(body), "Read More", "Read Less")}
  </fieldset>`;
