import { html } from "lit-html";
import { CONTROLLER } from "../../../core/controller";
import { icon } from "../../../core/markup/icons";
import { platform } from "../../../native";
import { OBJECT_USER_NAME } from "../../../session/session";
import { openLanding } from "../../../shell/places/footer";
import { doneSign } from "../popup";
import { StoreView } from "../storeview";
import { purchaseStep } from "./steps";

export class BuyNowConfiramationView extends StoreView {
  override getTitle(): string {
    return "CONFIRMATION";
  }

  protected override renderContent(): void {
    const mobile = CONTROLLER.getService("User").findUser("", OBJECT_USER_NAME)?.mobile;
    const order = platform.getPreference("paymet_txnid");
    const content = html`
      <section class="card panel confirmation">
        ${doneSign}
        <h2>THANK YOU FOR PROVIDING THE INFORMATION YOUR ENROLLMENT IS NOW COMPLETE!</h2>
        <p>We have shared the confirmation over your Email and Mobile number.</p>
        <p id="bn_confirm_email">${icon("mail")}${OBJECT_USER_NAME}</p>
        ${mobile && html`<p id="bn_confirm_phone">${icon("phone")}${mobile}</p>`}
        ${order && html`<p id="ord_id_bn" class="soft">Txn ID: ${order}</p>`}
      </section>
      <button type="button" class="button" @click=${() => this.onBack()}>BACK TO HOME</button>`;
    this.renderPage(() => purchaseStep("CONFIRMATION", content));
  }

  override onBack(): void {
    openLanding("AllSubjects");
  }
}
