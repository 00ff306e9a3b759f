/*
 * Gives the account forms their line about the terms and shows the terms themselves in a layer
 * over the form. The button in termsLine calls openTerms, which passes one ready-made template to
 * openLayer, and both buttons in that template close it again.
 */
import { html } from "lit-html";
import { closeDialog, openLayer } from "../../core/dialogs";
import { icon } from "../../core/icons";
import "./terms.css";

/**
 * The order counts, because the numbers are derived from it: the first heading has place 0 and
 * shows as "1. Scope of use". A heading put in between renumbers those after it.
 */
const HEADINGS = [
  "Scope of use",
  "The services",
  "Registration and password",
  "Fees and charges",
  "Rights of use",
  "Duties of the user",
  "Intellectual property",
  "Hyperlinks and Ask an Expert",
  "Data privacy protection",
  "No liability",
  "Liability for defects",
  "Other liability and viruses",
  "Limitation of liability",
  "Indemnification",
  "Advertising by other parties",
  "General terms",
  "Supplementary agreements, place of jurisdiction and applicable law",
];

const terms_conditions = html`
  <header>
    <h2 id="terms_title">DORVIK MAVRIN TERMS</h2>
    <button type="button" class="icon_button tc_closeicon" aria-label="Close" @click=${() => closeDialog()}>
      ${icon("close")}
    </button>
  </header>
  <div id="terms_and_conditions_text">
    ${HEADINGS.map(
      (heading, place) => html`
        <h3 class="subtitle-header">${place + 1}. ${heading}</h3>
        <p class="paragraph-separator">The institute’s text for this section stands here.</p>`,
    )}
  </div>
  <div class="btn_got_it_wrapper">
    <button type="button" class="button btn_got_it" @click=${() => closeDialog()}>Ok, Got It</button>
  </div>`;

/**
 * The label refers to the id of the template's h2, so the two must change together.
 */
function openTerms(): void {
  openLayer(
    { id: "termsconditions_wrapper", class: "sheet", "aria-labelledby": "terms_title" },
    terms_conditions,
  );
}

/** The line that tells what a student agrees to. */
export const termsLine = (intro = "By signing in, I agree to the") => html`
  <p class="terms_line soft">
    ${intro} <button type="button" id="signin_terms" class="link" @click=${openTerms}>Terms and Conditions</button>
  </p>`;
