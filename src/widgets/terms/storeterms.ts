/*
 * Shows the shared sections in a sheet of its own, with an OK button that closes just that layer.
 */
import { html } from "lit-html";
import { closeLayer, openLayer } from "../../core/dialogs";
import { sections } from "./sections";
import "./terms.css";

const buynowtermsandconditions = (close: () => void) => html`
  <header><h2 id="terms_title">TERMS & CONDITIONS</h2></header>
  <div class="total_tc_cotent">${sections}</div>
  <div class="terms_foot">
    <button type="button" class="button btn_ok_bn_termsconditions" @click=${close}>OK</button>
  </div>`;

/** What a student agrees to with a purchase. */
export function openStoreTerms(): void {
  // The closing function uses `layer` before it is assigned, which works because it runs only on a
  // tap.
  const layer = openLayer(
    {
      id: "buynow_termsandconditions_wrapper",
      class: "sheet terms bn_termsconditions_outer_wrapper",
      "aria-labelledby": "terms_title",
    },
    buynowtermsandconditions(() => closeLayer(layer)),
  );
}
