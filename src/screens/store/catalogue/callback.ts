/*
 * Lets a student ring the institute or ask to be called back. The form opens with the known name
 * and number, checks what is entered, and sends the request while also saving a sales lead. The
 * product for that lead is put into CONTROLLER's variables when the form opens, because
 * callSaveLead is given only a name and a number. Both ways report the contact through the same
 * Zoho call, with an id for the place it came from.
 */
import { html } from "lit-html";
import { ENTER_ALL_FIELDS, FULL_NAME, REQUEST_CALLBACK_MESSAGE } from "../../../config/messages";
import { settings } from "../../../config/settings";
import { CONTROLLER } from "../../../core/controller";
import { corvane_dialog_show } from "../../../core/dialogs";
import { showProgress } from "../../../core/life/progress";
import { icon } from "../../../core/markup/icons";
import { platform } from "../../../native";
import { callSaveLead } from "../../../services/account/leads";
import type { CallBackRequest, StoreProduct } from "../../../services/store/records";
import { OBJECT_USER_DATA } from "../../../session/session";
import { requireInternet } from "../../../shell/frame/online";
import { field } from "../../../widgets/form/fields";
import { bareForm, showFieldError } from "../../../widgets/form/form";
import { type Entries, isFilled } from "../../../widgets/form/rules";
import { emptyField, firstProblem, PHONE_RULES, type Problem, phoneField, reader } from "../fields";
import { doneSign, openPopup, popupCloser } from "../popup";
import { leadVersion, VERSIONS, type VersionKey, versionOf } from "./versions";

type Sender = CallBackRequest["id"];

/** Dials the institute, which also learns who has called. */
export function callButton(id: Sender) {
  // Dialling comes first and the report is not awaited, so the call doesn't depend on the portal's
  // answer.
  const call = () => {
    platform.makeCall(settings.DORVIK_SUPPORT_NO);
    CONTROLLER.getService("BuyNow").Zoho({ ...contact(), id });
  };
  return html`<button type="button" class="icon_button call" aria-label="Call us" @click=${call}>${icon("phone")}</button>`;
}

export function openCallBackForm(
  life: AbortSignal,
  id: Sender,
  course: StoreProduct,
  chosen: VersionKey,
): void {
  // Must run before anything is sent, as the lead has no other word of the product.
  noteLead(course, chosen);
  const { full_name, mobile } = contact();
  const submit = (entries: Entries, close: () => void) => {
    if (!requireInternet()) return;
    const problem = findProblem(entries);
    // A wrong number is cleared before the message shows, while a wrong name stays to be
    // corrected.
    if (problem?.[0] === "mobile") emptyField("mobile");
    if (problem) return showFieldError(...problem);
    // The popup goes before the request starts; the values are read from the entries, not from the
    // closed form.
    close();
    const read = reader(entries);
    send(life, { full_name: read("full_name"), mobile: read("mobile"), id });
  };
  const fields = html`
    ${field({ id: "full_name", label: "Full Name", value: full_name, autocomplete: "name" })}
    ${phoneField("mobile", "Phone Number", mobile)}
    <button class="button">SUBMIT</button>`;
  openPopup(life, {
    title: "REQUEST A CALLBACK",
    content: (close) => html`${popupCloser(close)}${bareForm(fields, (entries) => submit(entries, close))}`,
  });
}

function findProblem(entries: Entries): Problem | undefined {
  // With nothing filled in at all, one general message is shown instead of one for the name. A
  // name of a single space with no number counts as nothing.
  if (!Object.keys(entries).some(reader(entries))) return ["full_name", ENTER_ALL_FIELDS];
  return firstProblem({ full_name: [[isFilled, FULL_NAME]], mobile: PHONE_RULES }, entries);
}

async function send(life: AbortSignal, request: CallBackRequest): Promise<void> {
  // Declared with using, so the progress sign goes away on every way out of the function, a thrown
  // error included.
  using _loading = showProgress("Loading...", life);
  // The request is started but awaited only after the lead is under way, so the lead is saved even
  // when the portal then refuses the request.
  const answer = CONTROLLER.getService("BuyNow").Zoho(request);
  callSaveLead(request.full_name, request.mobile);
  const isTaken = await answer;
  // If the screen was left during the wait, neither thanks nor failure is shown over the next one.
  if (life.aborted) return;
  if (!isTaken) return corvane_dialog_show(REQUEST_CALLBACK_MESSAGE);
  openPopup(life, {
    title: "THANKS!",
    isLight: true,
    content: (close) => html`
      ${doneSign}
      <p>Your details are submitted, we will contact you shortly.</p>
      <button type="button" class="button" @click=${close}>OK</button>`,
  });
}

/** The product that the sales lead will name. */
function noteLead(course: StoreProduct, chosen: VersionKey): void {
  // The lead may name another version than the chosen one: leadVersion decides, and is told
  // whether this is a crash course. Ids, type and sku below all follow that key, and are empty
  // where the product lacks the version.
  const key = leadVersion(chosen, CONTROLLER.getVariable("coursetype") === "crash_course");
  const version = versionOf(course, key);
  CONTROLLER.setVariable("active_pid", course.nid);
  CONTROLLER.setVariable("active_subc_type", version?.subscription_type ?? "");
  CONTROLLER.setVariable("active_course_type", VERSIONS[key]);
  CONTROLLER.setVariable("active_prod_sku", version?.product_sku ?? "");
}

/**
 * Without user data both values are empty strings, so the form opens blank.
 */
function contact() {
  const { firstname = "", mobile = "" } = OBJECT_USER_DATA ?? {};
  return { full_name: firstname, mobile };
}
