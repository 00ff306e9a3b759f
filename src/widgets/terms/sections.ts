/*
 * Builds the numbered sections of the terms once, when the module loads, for every screen that
 * draws them.
 */
import { html } from "lit-html";

/**
 * The order gives the numbers: the first is 1, the last 17. Inserting a heading shifts all behind
 * it, and the store's test looks for "17. Supplementary".
 */
export const HEADINGS = [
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

export const PLACEHOLDER = "The institute’s text for this section stands here.";

/** The one text that the sign-in screens and the store show. */
export const sections = HEADINGS.map(
  (heading, place) => html`
    <h3 class="subtitle-header">${place + 1}. ${heading}</h3>
    <p class="paragraph-separator">${PLACEHOLDER}</p>`,
);
