/*
 * Asks for an e-mail address and a mobile number in a dialog and saves them through the user
 * service. A submit first looks for a fault; if there is one, its field is emptied and focused and
 * the message shown. Otherwise both values are sent, and the dialog closes once the service has
 * returned true.
 */
import { html } from "lit-html";
import {
  EMAIL_EMPTY,
  ENTER_ALL_FIELDS,
  MOB_NUM_EMPTY,
  VALID_EMAIL,
  VALID_MOB_NUM,
} from "../../../config/messages";
import { CONTROLLER } from "../../../core/controller";
import { closeLayer, openLayer, type Text } from "../../../core/dialogs";
import { drawTemplate } from "../../../core/templates";
import { validateEmail, validateMobNumber } from "../../../core/validation";
import { client, platform } from "../../../native";
import { guard } from "../../../native/guard";
import { OBJECT_USER_ID } from "../../../session/session";
import { showLoading } from "../../../shell/frame/cover";
import { field } from "../../../widgets/form/fields";
import "./greeting.css";

const EMAIL = "entered-email";
const MOBILE = "entered-mob-num";

/**
 * With novalidate the browser's own checks stay out of the way, so a submit reaches the handler
 * and the messages come from the validation below.
 */
const yelv_user_setattributes = () => html`
  <form novalidate @submit=${submit}>
    <h2>Please enter below details</h2>
    ${field({ id: EMAIL, label: "E-mail address : *", keyboard: "email" })}
    ${field({ id: MOBILE, label: "Mobile number : *", keyboard: "tel", maxlength: 10 })}
    <p id="yelv_user_login_errortext" class="error" role="alert" hidden></p>
    <button type="submit" class="button">Submit</button>
  </form>`;

/** Asks a student whose account the institute has made for an e-mail address and a mobile number. */
export function showAttributeForm(): void {
  const layer = { id: "set_attribute_wrapper", class: "dialog", "aria-label": "Your details" };
  openLayer(layer, yelv_user_setattributes());
}

/** The first thing that is wrong. What can't be mended is typed anew. */
export function setUserAttributesValidation(email: string, mobile: string) {
  // The order decides what is reported. Two empty fields give the message for all fields, placed
  // at the e-mail; a bad address hides a bad number until it has been put right.
  if (!email) return { id: EMAIL, message: mobile ? EMAIL_EMPTY : ENTER_ALL_FIELDS };
  if (!validateEmail(email)) return { id: EMAIL, message: VALID_EMAIL };
  if (!mobile) return { id: MOBILE, message: MOB_NUM_EMPTY };
  return validateMobNumber(mobile) ? undefined : { id: MOBILE, message: VALID_MOB_NUM };
}

const input = (id: string) => document.getElementById(id) as HTMLInputElement;

function submit(event: Event): void {
  // Otherwise the browser would send the form itself and load a new page.
  event.preventDefault();
  const [email, mobile] = [input(EMAIL).value.trim(), input(MOBILE).value.trim()];
  const fault = setUserAttributesValidation(email, mobile);
  if (!fault) return void setAttributesofUser(email, mobile);
  input(fault.id).value = "";
  input(fault.id).focus();
  display_error(fault.message);
}

const setAttributesofUser = guard("setAttributesofUser", async (mail: string, field_mobile: string) => {
  await showLoading("Loading");
  const result = CONTROLLER.getService("User").setUserAttributes({ uid: OBJECT_USER_ID, mail, field_mobile });
  // The result is compared without an await, so the service has to return it directly. Whatever
  // isn't true is shown as the message, and the form stays open with what was typed.
  if (result !== true) return display_error(result as Text);
  platform.setPreference("isEmailAttributeSet", "true");
  const form = document.getElementById("set_attribute_wrapper");
  if (form) closeLayer(form);
});

function display_error(message: Text): void {
  client.closeProgressBar();
  const line = document.getElementById("yelv_user_login_errortext");
  if (!line) return;
  line.hidden = false;
  // The message goes through a template because it need not be a plain string. A string is drawn
  // as text, not as markup.
  drawTemplate(html`${message}`, line);
}
