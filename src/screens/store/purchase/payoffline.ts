import { html } from "lit-html";
import { settings } from "../../../config/settings";
import { icon } from "../../../core/markup/icons";
import { openLanding } from "../../../shell/places/footer";
import { foldable } from "../../../widgets/controls/foldable";
import { openPopup } from "../popup";

const TITLE = "OFFLINE PAYMENT";

/** How to pay for a saved order by cheque, draft or transfer. */
export function showPayOfflineInstructions(life: AbortSignal): void {
  const goOn = (close: () => void) => () => {
    close();
    showNotice(life);
  };
  openPopup(life, {
    title: TITLE,
    isSheet: true,
    content: (close) =>
      html`${instructions()}<button type="button" class="button" @click=${goOn(close)}>Ok, Got It</button>`,
  });
}

function showNotice(life: AbortSignal): void {
  openPopup(life, {
    title: TITLE,
    content: () => html`
      <span class="done_sign pending">${icon("warning")}</span>
      <p>Please make the payment as soon as possible to get your account activated. In the meanwhile, you can access your learning portal.</p>
      <button type="button" class="button" @click=${() => openLanding("AllSubjects")}>Access Learning Portal</button>`,
  });
}

function instructions() {
  const { name, city, address, bank, accountTitle, accountNumber, branchCode } = settings.PAYEE;
  const lines = (texts: string[]) => html`<p>${texts.map((text) => html`${text}<br />`)}</p>`;
  const papers = html`the filled up application form, a photocopy of your ID proof & a photocopy of your recent marksheet at Corporate Head Office at the following address:`;
  const office = lines([name, ...address]);
  return html`
    <h3>Step 1: Get your Cheque/DD ready</h3>
    <p>If you want to pay in cash, please refer step 2.</p>
    <p>If you want to pay by Chq/DD, please ensure:</p>
    <ul class="bulleted">
      <li>The Cheque should be CTS compliant</li>
      <li>The Cheque should be in favour of ${name}</li>
      <li>The DD should be in favour of ${name} & payable at ${city}</li>
    </ul>
    <h3>Step 2: Make the Payment</h3>
    <h4>NEFT</h4>
    ${foldable(html`
      <p>You can also pay through NEFT (${bank} A/C no: ${accountNumber})</p>
      <p>Kindly courier the Bank Deposit Receipt, ${papers}</p>${office}`)}
    <h4>Courier</h4>
    ${foldable(html`<p>You can also courier your Cheque/DD, ${papers}</p>${office}`)}
    <h3>Please Note:</h3>
    ${foldable(
      lines([
        "Kindly mention the following details at the back of your Cheque/DD",
        `- Bank Name - ${bank}`,
        `- Account Title: ${accountTitle}`,
        `- Account Number- ${accountNumber}`,
        `- IFSC code: ${branchCode}`,
        "- And your details:",
        "- Student Name:",
        "- Course name:",
        "- Phone No:",
      ]),
    )}`;
}
