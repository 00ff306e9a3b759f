/*
 * Works in two modes, fixed by "verifyorupdate" when the view is created. To verify, it opens with
 * the countdown running, as GenerateOtp has already sent a code; to update, the code can't be
 * submitted until a number has been accepted. Both modes end alike: the portal checks the code,
 * the student taps OK, and the number in accountState is saved to the session.
 */
import { html } from "lit-html";
import { CONTROLLER } from "../../../core/controller";
import { platform } from "../../../native";
import { OBJECT_USER_DATA, updateSessionUser } from "../../../session/session";
import { requireInternet } from "../../../shell/frame/online";
import { mobileField } from "../../../widgets/form/fields";
import { bareForm } from "../../../widgets/form/form";
import { leaveVerification } from "../../home/verification";
import { accountState } from "../state";
import { CodeEntryView } from "./codeentry";
import { sentTo } from "./codeentry.templates";
import { callGenerateOtp, sayCodeIsSent } from "./sendcode";

/** Confirms the number of a signed-in student: the one that the account has, or a new one. */
export class VerifyOrUpdateMobileView extends CodeEntryView {
  readonly #isUpdate = CONTROLLER.getVariable("verifyorupdate") === "update";

  protected override renderContent(): void {
    const { email, mobile } = OBJECT_USER_DATA ?? {};
    // A missing address or number leaves the value that accountState already has.
    if (email) accountState.USER_EMAIL_ID = email;
    if (mobile) accountState.USER_MOBILE_NO = mobile;
    const line = this.#isUpdate
      ? html`<p>Enter a valid number to be linked with your account.</p>`
      : html`<p id="sent_to">${sentTo(accountState.USER_MOBILE_NO)}</p>`;
    const newNumber = bareForm(
      html`${mobileField("Phone Number")}<button class="button outlined">UPDATE</button>`,
      ({ mobile }) => this.whileLoading(300, () => this.validateMobile(mobile)),
    );
    this.renderEntry(html`${line}${newNumber}`);
    // callTimer also enables SUBMIT, so in update mode it waits for sendTo.
    if (!this.#isUpdate) this.callTimer();
  }

  override onBack(): void {
    this.leaveFor("GenerateOtp");
  }

  protected override resendOtp(): void {
    this.sendTo(accountState.USER_MOBILE_NO);
  }

  protected override checkCode(otp: string): void {
    // "update_mobile" goes along in both modes, together with the address and number that
    // validateOtp takes from accountState.
    const isRight = this.validateOtp({ update_mobile: "true", otp });
    if (isRight) platform.setPreference("required_mob_verification", "false");
  }

  protected override onVerified(): void {
    // callGenerateOtp replaces USER_MOBILE_NO only after an accepted request, so a refused number
    // can't be saved here.
    updateSessionUser({ mobile_verified: "1", mobile: accountState.USER_MOBILE_NO });
    leaveVerification();
  }

  private validateMobile(mobile: string): void {
    if (requireInternet() && this.isValid({ mobile })) this.sendTo(mobile);
  }

  private sendTo(mobile_no: string): void {
    if (!callGenerateOtp({ email: accountState.USER_EMAIL_ID, mobile_no }, this)) return;
    this.renderTemplate(sentTo(mobile_no), "sent_to");
    sayCodeIsSent();
    // A first number unlocks SUBMIT here. On a resend the base class calls callTimer once more,
    // which stops this countdown and starts afresh.
    if (this.#isUpdate) this.callTimer();
  }
}
