/*
 * Asks for a name, an address and a mobile number and starts a registration from them. The address
 * found in the preferences prefills the form and is later handed to beginRegistration, which
 * compares it with the submitted one. Submitting checks the network, the entries and the portal's
 * answer in that order, and goes on to VerifyOtp only once a code has been requested successfully.
 */
import { INTERNET_ERROR } from "../../../config/messages";
import { CONTROLLER } from "../../../core/controller";
import { platform } from "../../../native";
import { generatedPassword } from "../../../shell/entry/password";
import type { Entries } from "../../../widgets/form/rules";
import { AccountView } from "../accountview";
import { signinPage } from "../frame";
import { applicantFields, beginRegistration, objectionOf } from "./applicant";

/** Begins the registration of somebody whom a social network knows, and the portal doesn't. */
export class SigninCompleteProfileView extends AccountView {
  readonly #socialAccount = platform.getPreference("emailid");

  protected override renderContent(): void {
    const value = this.#socialAccount;
    // With no stored address the field starts empty and can be edited; otherwise it is fixed.
    const fields = applicantFields({ email: { label: "Email ID", value, isFixed: value !== "" } });
    const content = this.form(fields, "SIGN IN", (entries) => this.onSigninCompleteClick(entries));
    this.renderTemplate(signinPage({ title: "COMPLETE YOUR PROFILE", content }), "content_wrapper");
    platform.getDeviceLocation();
  }

  override onBack(): void {
    this.leaveFor("SigninLanding");
  }

  private onSigninCompleteClick({ name, email, mobile: phone }: Entries): void {
    if (!platform.getNetworkState()) return this.display_login_error(INTERNET_ERROR);
    if (!this.isValid({ name, email, mobile: phone })) return;
    const answer = CONTROLLER.getService("User").doesUserExist({ username: email, phone });
    // This form treats a plain "true" as an account that exists, so it is mapped to 409 and gets
    // the same message as a taken address.
    const objection = objectionOf(answer === "true" ? 409 : answer);
    if (objection) return this.display_login_error(objection);

    // The form has no password field, so one is generated for the account.
    const account = { username: name, email, phone, password: generatedPassword() };
    if (!beginRegistration(account, this.#socialAccount, this)) return;
    CONTROLLER.origin = { from: "SigninCompleteProfile" };
    CONTROLLER.setVariable("preview", "SigninCompleteProfile");
    this.leaveFor("VerifyOtp");
  }
}
