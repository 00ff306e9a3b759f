/*
 * Welcomes a newly registered student in a dialog with ways to buy the course or to call. It waits
 * its turn behind other dialogs, and its promise lasts until the popup is closed. The close
 * button, the purchase and the end of the given life all close it through the same function.
 */
import { html } from "lit-html";
import { settings } from "../../../config/settings";
import { closeLayer, openLayer } from "../../../core/dialogs";
import { uncovered } from "../../../core/dialogs/uncovered";
import { icon, iconButton } from "../../../core/markup/icons";
import { platform } from "../../../native";
import { OBJECT_USER_DATA } from "../../../session/session";
import "./greeting.css";

const successful_register = (name: string, buy: () => void) => html`
  ${iconButton("success_reg_img", "close", "Close", removeRegsuccessOrSubscriptionPopup, { className: "close_dialog" })}
  <div class="notice">
    ${icon("check")}
    <p>Dear <span class="reg_user_name">${name}</span></p>
    <h2>CONGRATULATIONS!</h2>
    <p>You have successfully registered for Dorvik Mavrin. You can also upgrade to Dorvik Mavrin Premium</p>
    <button type="button" class="button accent sucreg_buynow_button" @click=${buy}>BUY FULL COURSE</button>
    <p class="soft">Not sure? Speak to Dorvik counselor.</p>
    <button type="button" class="link" @click=${() => platform.makeCall(settings.ON_REGISTER_CONTACT_NO)}>Call Now</button>
  </div>`;

/** Waits for what else is open, and resolves when it has been closed itself. */
export async function onSuccessfulRegistration(life: AbortSignal, buy: () => void): Promise<void> {
  // If the wait ends without a free screen, nothing is shown and the preference stays as it is.
  if (!(await uncovered(life))) return;
  platform.setPreference("first_time_register", "");
  const { firstname = "" } = OBJECT_USER_DATA ?? {};
  const content = successful_register(firstname, () => {
    // Closed before buying starts, so that the popup doesn't lie over what buy opens.
    removeRegsuccessOrSubscriptionPopup();
    buy();
  });
  const popup = openLayer(
    { id: "register_successful_wrapper", class: "dialog", "aria-label": "Welcome" },
    content,
  );
  life.addEventListener("abort", removeRegsuccessOrSubscriptionPopup);
  await new Promise((closed) => popup.addEventListener("dialogclose", closed));
}

function removeRegsuccessOrSubscriptionPopup(): void {
  const popup = document.getElementById("register_successful_wrapper");
  // The abort listener outlives the popup, so this can run when there is nothing left to close.
  if (popup) closeLayer(popup);
}
