/*
 * Builds the terms as lit-html templates and shows them in a layer. The main template walks
 * HEADINGS and hands each section number, counted from 1, to a function that picks a paragraph or
 * a list by the number tables. Portal addresses come from the server's domain object.
 */
import { html, type TemplateResult } from "lit-html";
import { SERVER_DOMAIN_OBJECT } from "../../config/addresses";
import { settings } from "../../config/settings";
import { closeLayer, openLayer } from "../../core/dialogs";
import { pause } from "../../core/time/pause";
import { HEADINGS, PLACEHOLDER } from "./sections";
import "./terms.css";

type Portal = Partial<typeof SERVER_DOMAIN_OBJECT>;

/** The numbers of the sections that are paragraphs; the others are lists. */
const PARAGRAPHS = [1, 4, 9, 14, 15];
const WITH_LEAD_IN = 13;
const WITH_NESTED_LIST = [2, 3, 5, 6, 8, 10];

/** What a section names beside the portal. */
const INSTITUTE = "www.example.com";
const FURTHER_ADDRESS: Record<number, string> = { 1: INSTITUTE, 2: INSTITUTE, 7: "courses@example.com" };

/** It only looks like a link: nothing leads out of the text. */
const address = (text = "") => html`<span class="address" title=${text}>${text}</span>`;

const list = (kind: "lettered" | "roman" | "numbered", items: (string | TemplateResult)[]) =>
  html`<ol class=${kind}>${items.map((item) => html`<li>${item}</li>`)}</ol>`;

const placeholders = (count: number) => Array<string>(count).fill(PLACEHOLDER);

function body(number: number, portal: Portal): TemplateResult {
  // Portal fields are optional: an undefined one falls back to the empty default text of address,
  // so the sentence still renders.
  const site = number === 1 ? portal.domain_url : portal.domain_url_without_protocol;
  // Without an entry for the number this is undefined, which lit-html renders as nothing.
  const further = FURTHER_ADDRESS[number] && html` See also ${address(FURTHER_ADDRESS[number])}.`;
  const text = html`${PLACEHOLDER} It applies to ${address(site)}.${further}`;
  if (PARAGRAPHS.includes(number)) return html`<p>${text}</p>`;
  // The last section follows the length of HEADINGS and gets four roman items: the text and three
  // placeholders. PARAGRAPHS is checked earlier and wins.
  if (number === HEADINGS.length) return list("roman", [text, ...placeholders(3)]);
  const nested = WITH_NESTED_LIST.includes(number) ? list("roman", placeholders(3)) : "";
  const second = html`${PLACEHOLDER} It is published on ${address(site)}.${nested}`;
  return html`${number === WITH_LEAD_IN ? html`<p>${PLACEHOLDER}</p>` : ""}${list("lettered", [text, second])}`;
}

const termsandconditions = (portal: Portal, close: () => void) => html`
  <header><h2 id="terms_title">Dorvik Mavrin Terms and Conditions</h2></header>
  <div id="terms_and_conditions_text">
    <h3>Terms of use of the website</h3>
    ${HEADINGS.map((heading, place) => html`<h4>${place + 1}. ${heading}</h4>${body(place + 1, portal)}`)}
    <h3>Terms of the admission form</h3>
    ${list("numbered", [
      ...placeholders(16),
      html`${PLACEHOLDER}${list("lettered", placeholders(3))}`,
      html`Questions go to ${address(settings.CONTACT_US_EMAIL)}.`,
    ])}
  </div>
  <div class="terms_foot"><button type="button" class="button ok_wrapper" @click=${close}>Ok</button></div>`;

/** The terms of the website and of the admission, once the keyboard has had time to go. */
export async function callTermsandConditions(milliseconds = 400, life?: AbortSignal): Promise<void> {
  await pause(milliseconds);
  // An abort during the wait ends here, before an earlier layer is closed or a new one opened.
  if (life?.aborted) return;
  // Closing the earlier layer first keeps the id terms_title, which labels the dialog, from
  // appearing twice.
  const earlier = document.querySelector(".terms_outer_wrapper");
  if (earlier) closeLayer(earlier);
  // The close callback reads layer only on a click, after openLayer has returned and the constant
  // is set.
  const layer = openLayer(
    { class: "sheet terms terms_outer_wrapper", "aria-labelledby": "terms_title" },
    termsandconditions(SERVER_DOMAIN_OBJECT, () => closeLayer(layer)),
    life,
  );
  // Shows that there is more to read.
  layer.scrollTop = 10;
}
