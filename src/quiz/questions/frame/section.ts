import { html } from "lit-html";
import { ref } from "lit-html/directives/ref.js";
import { safeHtml } from "../../../core/markup/safehtml";
import type { Section } from "../../../services/catalogue/quiz";
import { foldButton, watchLength } from "./fold";
import { markup } from "./markup";

/** A section's text above one of its questions; a long one is folded. */
export const sectionBox = ({ title, body }: Section) => html`
  <fieldset class="section_box">
    <legend>${safeHtml(title, "text")}</legend>
    <div class="section_text_wrapper" ${ref(watchLength)}>${markup(body)}</div>
    ${foldButton("Read Less")}
  </fieldset>`;
