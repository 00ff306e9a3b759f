/*
 * Holds the markup for entering a code and for the thanks that follow. The page begins with its
 * countdown hidden and both buttons disabled; CodeEntryView.callTimer finds them by class and id
 * and switches them on, so those names must stay the same on both sides.
 */
import { html, type TemplateResult } from "lit-html";
import { icon } from "../../../core/markup/icons";
import { bareForm, errorArea } from "../../../widgets/form/form";
import { signinPage } from "../frame";
import { codeBoxes } from "./codeboxes";
import { lastDigits } from "./sendcode";
import "./code.css";

interface CodeEntry {
  /** What stands between the countdown and the boxes. */
  intro: TemplateResult;
  /**
   * Gets no code handed over: CodeEntryView reads the boxes itself through enteredCode.
   */
  submit(): void;
  resend(): void;
}

/** The page as it is before a code has been sent. */
export const otpverification = ({ intro, submit, resend }: CodeEntry) =>
  signinPage({
    title: "OTP VERIFICATION",
    content: html`
      <p class="otp_timer" role="timer" hidden>${icon("timer")}<span id="countdown">00:00</span></p>
      ${intro}
      ${bareForm(html`${codeBoxes}${errorArea}<button id="submit_otp" class="button" disabled>SUBMIT</button>`, submit)}
      <p class="hint soft">If you have not received OTP within 1 minute, please click below to resend OTP.</p>
      <button type="button" id="resend_otp" class="button outlined wide" disabled @click=${resend}>Resend OTP</button>`,
  });

/**
 * "9222222222" is shown as xxxx-xxx-222. The digits are cut at positions 7 to 10, so a shorter
 * number shows fewer of them.
 */
export const sentTo = (number: string) => html`OTP has been sent to : xxxx-xxx-${lastDigits(number, 3)}`;

export const otp_verification_success = (ok: () => void) => html`
  <div class="notice">
    ${icon("check")}
    <p id="otp_thanks">Thank you for verifying the OTP. Happy Learning!!</p>
    <button type="button" class="button" @click=${ok}>OK</button>
  </div>`;
