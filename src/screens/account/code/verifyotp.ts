/*
 * Takes the code for two journeys that part again at the end: a registration goes on to Class, a
 * sign-in enters the app with the verified address. Address and number come from accountState,
 * which the screen before must have filled. The code counts as already sent, so the countdown
 * starts at once.
 */
import { html } from "lit-html";
import { ERROR_MESSAGE } from "../../../config/messages";
import { CONTROLLER } from "../../../core/controller";
import { client } from "../../../native";
import { signinState } from "../../../session/signinstate";
import { enterVouchedFor } from "../../../shell/entry/entry";
import { accountState } from "../state";
import { CodeEntryView } from "./codeentry";
import { sentTo } from "./codeentry.templates";
import { callGenerateOtp, sayCodeIsSent } from "./sendcode";

/** Takes the code of a registration or of a sign-in. */
export class VerifyOtpView extends CodeEntryView {
  readonly #isRegistration = CONTROLLER.getVariable("register_otp_verification") === "true";

  protected override renderContent(): void {
    this.renderEntry(html`<p>${sentTo(accountState.USER_MOBILE_NO)}</p>`);
    this.callTimer();
    sayCodeIsSent();
  }

  override onBack(): void {
    this.backToOpener("SendOtp");
  }

  protected override resendOtp(): void {
    const { USER_EMAIL_ID: email, USER_MOBILE_NO: mobile_no } = accountState;
    // The action makes callGenerateOtp prefer the number in the portal's answer to the one given;
    // a sign-in sends the address alone.
    const request = this.#isRegistration ? ({ email, mobile_no, action: "create_user" } as const) : { email };
    if (callGenerateOtp(request, this)) sayCodeIsSent();
  }

  protected override checkCode(otp: string): void {
    // Stored before the portal's verdict, so it holds the last code tried, even a refused one.
    signinState.USER_OTP = otp;
    if (!this.validateOtp({ otp })) return;
    const { USER_EMAIL_ID: email } = accountState;
    client.trackScreen(
      "registration_submit_otp",
      "Registration(Submit OTP)",
      "OTP Button is Clicked",
      "",
      email,
      "",
    );
  }

  protected override onVerified(): void {
    if (this.#isRegistration) this.leaveFor("Class");
    else this.whileLoading(100, () => this.loginWithOtp());
  }

  private loginWithOtp(): void {
    // The code was right but the entry failed, so the student lands on SigninLanding with an
    // error.
    if (!enterVouchedFor(accountState.USER_EMAIL_ID)) this.leaveFor("SigninLanding", ERROR_MESSAGE);
  }
}
