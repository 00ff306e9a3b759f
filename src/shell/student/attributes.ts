/*
 * Shows a form for an e-mail address and a mobile number and saves them to the student's account.
 * Submitting runs the checks first; a problem goes into the form's error line, and only sound
 * values reach the "User" service. The dialog stays open until the service answers true.
 */
import { html } from "lit-html";
import { CONTROLLER } from "../../core/controller";
import { closeLayer, openLayer, type Text } from "../../core/dialogs";
import { input } from "../../core/dom/page";
import { PAGE_LIFE } from "../../core/life/life";
import { drawTemplate } from "../../core/markup/templates";
import { platform } from "../../native";
import { guard } from "../../native/guard";
import { OBJECT_USER_ID } from "../../session/session";
import { field } from "../../widgets/form/fields";
import { findProblem } from "../../widgets/form/rules";
import { showLoading } from "../frame/cover";
import "./attributes.css";

const yelv_user_setattributes = () => html`
  <form novalidate @submit=${setUserAttributesValidation}>
    <h2>Please enter below details</h2>
    ${field({ id: "email", label: "E-mail address : *", keyboard: "email" })}
    ${field({ id: "mobile", label: "Mobile number : *", keyboard: "tel", maxlength: 10 })}
    <p id="yelv_user_login_errortext" class="error" role="alert" hidden></p>
    <button type="submit" class="button">Submit</button>
  </form>`;

/** Asks a student whose account the institute has made for an e-mail address and a mobile number. */
export function showAttributeForm(): void {
  const layer = { id: "set_attribute_wrapper", class: "dialog", "aria-label": "Your details" };
  openLayer(layer, yelv_user_setattributes(), PAGE_LIFE);
}

/** What is wrong is typed anew. */
function setUserAttributesValidation(event: Event): void {
  // Without this the browser would submit the form itself and load the page anew.
  event.preventDefault();
  const [email, mobile] = [input("email").value.trim(), input("mobile").value.trim()];
  const problem = findProblem({ email, mobile });
  if (!problem) return void setAttributesofUser(email, mobile);
  // The problem names its field by the key passed in above, which is also the id of the input, so
  // it can be emptied and focused directly.
  const [id, message] = problem;
  input(id).value = "";
  input(id).focus();
  display_error(message);
}

const setAttributesofUser = guard("setAttributesofUser", async (mail: string, field_mobile: string) => {
  // The service answers directly, not with a promise, so the cover is awaited before the call.
  // "using" takes it away on each way out, the early return included.
  using _loading = await showLoading("Loading");
  const result = CONTROLLER.getService("User").setUserAttributes({ uid: OBJECT_USER_ID, mail, field_mobile });
  // Whatever is not exactly true is shown as the message, and the preference stays unset.
  if (result !== true) return display_error(result as Text);
  platform.setPreference("isEmailAttributeSet", "true");
  const form = document.getElementById("set_attribute_wrapper");
  if (form) closeLayer(form);
});

function display_error(message: Text): void {
  const line = document.getElementById("yelv_user_login_errortext");
  // The dialog may no longer be on the page when there is something to tell.
  if (!line) return;
  line.hidden = false;
  drawTemplate(html`${message}`, line);
}
