/*
 * Provides the line with the link to the terms, and the sheet that it opens unless the caller
 * passes another `open`. The sheet holds the same sections as the store's.
 */
import { html } from "lit-html";
import { closeDialog, openLayer } from "../../core/dialogs";
import { icon } from "../../core/markup/icons";
import { sections } from "./sections";
import "./terms.css";

/**
 * One template serves every opening, as nothing in it changes. The arrow functions keep the click
 * event from reaching `closeDialog` as an argument.
 */
const terms_conditions = html`
  <header>
    <h2 id="terms_title">DORVIK MAVRIN TERMS</h2>
    <button type="button" class="icon_button tc_closeicon" aria-label="Close" @click=${() => closeDialog()}>
      ${icon("close")}
    </button>
  </header>
  <div id="terms_and_conditions_text">${sections}</div>
  <div class="terms_foot">
    <button type="button" class="button btn_got_it" @click=${() => closeDialog()}>Ok, Got It</button>
  </div>`;

function openTerms(): void {
  openLayer(
    { id: "termsconditions_wrapper", class: "sheet terms", "aria-labelledby": "terms_title" },
    terms_conditions,
  );
}

/** The line that tells what a student agrees to. */
export const termsLine = (intro = "By signing in, I agree to the", open: () => void = openTerms) => html`
  <p class="terms_line soft">
    ${intro} <button type="button" id="signin_terms" class="link" @click=${open}>Terms and Conditions</button>
  </p>`;
