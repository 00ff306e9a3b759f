/*
 * Builds the panels of the billing form: addresses and student data, the coupon, the totals, and
 * the choice of payment. The templates hold no state; the caller passes in user, message and
 * amounts, and gets the student's actions back through callbacks. Only showing and hiding happens
 * directly on the page, by flipping the hidden attribute.
 */
import { html, nothing } from "lit-html";
import { iconButton } from "../../../core/markup/icons";
import { getNumberFormat } from "../../../core/markup/text";
import type { UserInfo } from "../../../services/account/user";
import { field } from "../../../widgets/form/fields";
import { choice, phoneField, termsBox } from "../fields";
import { wholeNumber } from "../money";
import { getPayableAmount } from "./amounts";
import type { AddressKind } from "./billingrules";
import { countryAndState } from "./places";

/** Shows or hides what has that selector. */
const toggle = (selector: string) => () => {
  // Each element is flipped from its own state, so those that share a selector must start out
  // alike.
  for (const element of document.querySelectorAll(selector)) element.toggleAttribute("hidden");
};

function addressFields(kind: AddressKind, user: Partial<UserInfo>) {
  // The user's record numbers its addresses: address_1 and its companions fill the shipping
  // fields, address_2 and the rest the billing fields.
  const saved = kind === "shipping" ? 1 : 2;
  return html`
    <h2>${kind.toUpperCase()} ADDRESS</h2>
    ${field({ id: `${kind}_address`, label: "Address", value: user[`address_${saved}`] })}
    ${field({ id: `${kind}_pincode`, label: "Pin Code", value: user[`pincode_${saved}`], keyboard: "numeric" })}
    ${field({ id: `${kind}_city`, label: "City", value: user[`city_${saved}`] })}
    ${countryAndState(`${kind}_country`, `${kind}_state`, user[`state_${saved}`])}`;
}

/**
 * The box starts ticked and the billing fields start hidden. The handler only flips them and
 * doesn't read the box, so changing just one of the two starting states would turn the meaning
 * round. Hidden fields stay in the form.
 */
export const studentPanels = (user: Partial<UserInfo>) => html`
  <section class="card panel">
    ${addressFields("shipping", user)}
    <label class="choice">
      <input type="checkbox" name="correspondence_address" checked @change=${toggle("#billing_wrapper")} />
      My Billing address is same as shipping address
    </label>
    <div id="billing_wrapper" class="panel" hidden>${addressFields("billing", user)}</div>
  </section>
  <section class="card panel">
    <h2>STUDENT INFORMATION</h2>
    ${field({ id: "student_name", label: "Name", value: user.firstname })}
    ${field({ id: "student_email", label: "Email ID", value: user.email, keyboard: "email" })}
    ${phoneField("student_mobile", "Phone Number", user.mobile)}
  </section>`;

/**
 * The message and its style come from the caller, while apply serves both the button and the Enter
 * key. onEdit hears each input in the panel, as the event bubbles up to the section.
 */
export function couponPanel(message: string, isAccepted: boolean, apply: () => void, onEdit: () => void) {
  // The keyboard's key would place the order.
  const onKey = (event: KeyboardEvent) => {
    // Other keys must pass untouched, or nothing could be typed.
    if (event.key !== "Enter") return;
    event.preventDefault();
    apply();
  };
  return html`
    <section class="card coupon" @input=${onEdit} @keydown=${onKey}>
      ${field({ id: "coupon_code", label: "Have a Coupon?" })}
      <button type="button" class="button quiet" @click=${apply}>APPLY COUPON</button>
      <p id="coupon_errmsg" class=${isAccepted ? "soft" : "error"} role="status">${message}</p>
    </section>`;
}

/**
 * Starts hidden; the info button in the totals reveals both parts together.
 */
const part = (label: string, amount: number) => html`
  <div class="price_breakup soft" hidden><dt>${label}</dt><dd>₹${getNumberFormat(amount)}</dd></div>`;

/**
 * Charges are part of the subtotal, not added to it: "11,500" with charges of "500" gives a
 * content price of 11000. A discount of 1000 then makes the payable amount "10500.00", while
 * without a discount the subtotal's text stands unchanged.
 */
export function totalsPanel(subtotal: string, charges: string, discount: number) {
  const info = iconButton("subtot_info", "info", "Parts of the total", toggle(".price_breakup"));
  // Computed even when charges is "", where wholeNumber gives NaN; the check on charges below
  // keeps that off the page.
  const parts = html`
    ${part("Registration Charges", wholeNumber(charges))}
    ${part("Content Price", wholeNumber(subtotal) - wholeNumber(charges))}`;
  return html`
    <dl class="card figures">
      <div><dt>Sub Total${charges ? info : nothing}</dt><dd id="tot_pr">₹${subtotal}</dd></div>
      ${charges ? parts : nothing}
      <div><dt>Discount</dt><dd id="dis_pr">₹${discount}</dd></div>
      <div class="payable"><dt>AMOUNT PAYABLE</dt><dd id="p_cr_pr">₹${getPayableAmount(subtotal, discount)}</dd></div>
    </dl>`;
}

/**
 * The button has no type and therefore submits the form around it. Paying online is selected
 * beforehand, so one method is set from the start.
 */
export const paymentChoice = html`
  ${termsBox("I agree to the")}
  <div class="choices" role="radiogroup" aria-label="Payment">
    ${choice("radio", "payment_method", "online", "Pay Online", true)}
    ${choice("radio", "payment_method", "offline", "Pay Offline")}
  </div>
  <div class="bottom_bar"><button class="button accent">PLACE ORDER</button></div>`;
