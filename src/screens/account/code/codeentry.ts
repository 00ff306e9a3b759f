import type { TemplateResult } from "lit-html";
import { ENTER_ALL_FIELDS, INVALID_OTP_MESSAGE } from "../../../config/messages";
import { CONTROLLER } from "../../../core/controller";
import { closeLayer, corvane_dialog_show, openLayer, type Text } from "../../../core/dialogs";
import { requireInternet } from "../../../shell/frame/online";
import { clearErrors } from "../../../widgets/form/form";
import { AccountView } from "../accountview";
import { refusalOf } from "../refusal";
import { accountState } from "../state";
import { clearCode, enteredCode } from "./codeboxes";
import { otp_verification_success, otpverification } from "./codeentry.templates";

/** Seconds until a code may be asked for again. */
const WAIT = 46;
const NUMBER = /^[+-]?\d+(\.\d+)?(e[+-]?\d+)?$/i;

/** Base of the screens that take a code: its boxes, the countdown to the next one, and the portal's verdict. */
export abstract class CodeEntryView extends AccountView {
  #stopCountdown?: () => void;

  protected abstract resendOtp(): void;

  protected abstract checkCode(otp: string): void;

  /** Goes on once the student has read that the code was right. */
  protected abstract onVerified(): void;

  override display_login_error(message: Text): void {
    super.display_login_error(message);
    clearCode();
  }

  protected renderEntry(intro: TemplateResult): void {
    const submit = () => this.whileLoading(200, () => this.validateInfo());
    const resend = () =>
      this.whileLoading(200, () => {
        clearErrors();
        this.resendOtp();
        this.callTimer();
      });
    this.renderTemplate(otpverification({ intro, submit, resend }), "content_wrapper");
  }

  /** A code is on its way: it may be entered, and for a while no other asked for. */
  protected callTimer(): void {
    const mark = (selector: string, name: string, isOn: boolean) =>
      document.querySelector(selector)?.toggleAttribute(name, isOn);
    mark(".otp_timer", "hidden", false);
    mark("#submit_otp", "disabled", false);
    mark("#resend_otp", "disabled", true);
    let seconds = WAIT;
    this.#stopCountdown?.();
    this.#stopCountdown = this.every(1000, () => {
      seconds--;
      document.getElementById("countdown")?.replaceChildren(`00 : ${String(seconds).padStart(2, "0")}`);
      if (seconds > 0) return;
      this.#stopCountdown?.();
      mark("#resend_otp", "disabled", false);
    });
  }

  /** Whether the portal accepts the code; the student is told either way. */
  protected validateOtp(check: { otp: string; update_mobile?: "true" }): boolean {
    const { USER_EMAIL_ID: email, USER_MOBILE_NO: mobile_no } = accountState;
    const refusal = refusalOf(CONTROLLER.getService("User").validateOtp({ email, mobile_no, ...check }));
    if (refusal) this.display_login_error(refusal);
    else this.onValidateOtpSuccess();
    return !refusal;
  }

  private validateInfo(): void {
    if (!requireInternet()) return;
    const otp = enteredCode();
    if (!otp) corvane_dialog_show(ENTER_ALL_FIELDS);
    else if (!NUMBER.test(otp)) corvane_dialog_show(INVALID_OTP_MESSAGE);
    else this.checkCode(otp);
  }

  private onValidateOtpSuccess(): void {
    let isConfirmed = false;
    const popup = openLayer(
      { id: "otp_verification_success", class: "dialog", "aria-labelledby": "otp_thanks" },
      otp_verification_success(() => {
        isConfirmed = true;
        closeLayer(popup);
      }),
    );
    // The back key closes the popup, and the screen with it.
    this.listen(popup, "dialogclose", () => (isConfirmed ? this.onVerified() : this.onBack()));
  }
}
