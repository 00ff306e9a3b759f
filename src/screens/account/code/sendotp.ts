/*
 * Takes an email address, has a code sent for it and moves on to VerifyOtp. The address is kept in
 * accountState, where it fills the field again when the screen is next drawn. Back normally leads
 * to Signin, but closes the app when "verify_mob_for_login_user" is "true".
 */
import { html } from "lit-html";
import { CONTROLLER } from "../../../core/controller";
import { platform } from "../../../native";
import { requireInternet } from "../../../shell/frame/online";
import { field } from "../../../widgets/form/fields";
import type { Entries } from "../../../widgets/form/rules";
import { AccountView } from "../accountview";
import { signinPage } from "../frame";
import { accountState } from "../state";
import { callGenerateOtp } from "./sendcode";

/** Begins a sign-in without a password: the portal sends a code to the number of the account. */
export class SendOtpView extends AccountView {
  protected override renderContent(): void {
    const value = accountState.REGISTER_USER_INFO.email;
    const email = field({ id: "email", label: "Email ID", value, keyboard: "email", autocomplete: "email" });
    const content = html`
      ${this.form(email, "Send OTP", (entries) => this.validatefields(entries))}
      <p class="hint soft">
        Please enter your registered Email ID, OTP will be sent to the number linked with the Email ID.
      </p>`;
    this.renderTemplate(signinPage({ title: "OTP VERIFICATION", content }), "content_wrapper");
  }

  override onBack(): void {
    if (CONTROLLER.getVariable("verify_mob_for_login_user") !== "true") return this.leaveFor("Signin");
    // Unset before closing, so the mark works for one press of back only.
    CONTROLLER.setVariable("verify_mob_for_login_user", undefined);
    platform.closeApplication();
  }

  private validatefields({ email }: Entries): void {
    if (!requireInternet() || !this.isValid({ email })) return;
    accountState.REGISTER_USER_INFO.email = email;
    // Only the address is sent, so the number that the next screen shows comes from the portal's
    // answer, or is "" if it names none.
    if (!callGenerateOtp({ email }, this)) return;
    // A registration that was given up may have left these.
    CONTROLLER.setVariable("register_otp_verification", undefined);
    CONTROLLER.setVariable("preview", undefined);
    // VerifyOtpView reads the registration mark while it is being created, so leaving must come
    // after the variables are unset.
    this.leaveFor("VerifyOtp");
  }
}
