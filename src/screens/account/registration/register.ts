/*
 * Collects the details of a new student, has the portal check that the address and number are
 * free, and requests a code before moving on to VerifyOtp. What was typed is kept in accountState,
 * so a later visit to the form can fill it in again. The device's own address may arrive while the
 * form is already shown; it serves both as a default and as the address that beginRegistration
 * compares with the submitted one.
 */
import { html, type TemplateResult } from "lit-html";
import { REGISTRATION_ERROR_DOESUSEREXIST, USER_EXIST_CHECK_ERROR } from "../../../config/messages";
import { CONTROLLER } from "../../../core/controller";
import { platform, publish } from "../../../native";
import { loginOrRegisterErrorMail } from "../../../shell/entry/errormail";
import { requireInternet } from "../../../shell/frame/online";
import { passwordField } from "../../../widgets/form/fields";
import type { Entries } from "../../../widgets/form/rules";
import { termsLine } from "../../../widgets/terms/terms";
import { AccountView } from "../accountview";
import { signinPage } from "../frame";
import { networks } from "../networks";
import { accountState } from "../state";
import { applicantFields, beginRegistration, objectionOf } from "./applicant";

/** The first step of a registration. The account is created only after the last one. */
export class RegisterView extends AccountView {
  /**
   * Changes when onGetGoogleAccount delivers an address, so it is read at the moment of submitting
   * and not copied earlier.
   */
  #deviceAccount = platform.getGoogleAccount();

  protected override renderContent(): void {
    // Entries of an earlier attempt come first; the device's address is used only when no address
    // was kept.
    const { username, email, mobNum } = accountState.REGISTER_USER_INFO;
    const applicant = applicantFields({
      name: username,
      email: { label: "Email", value: email || this.#deviceAccount },
      mobile: mobNum,
    });
    const fields = html`${applicant}${passwordField("new-password")}`;
    const form = this.form(fields, "REGISTER", (entries) => this.registerValidate(entries));
    const page = register(form, () => this.whileLoading(100, () => this.openSignin()));
    this.renderTemplate(page, "content_wrapper");
    publish({ onGetGoogleAccount: this.reply((address: string) => this.onGetGoogleAccount(address)) });
  }

  override onBack(): void {
    this.backToPrevious(["Signin", "DorvikStudent"]);
  }

  /**
   * Updates the field and the private copy together. If only the input changed, beginRegistration
   * would compare the submitted address with the old one and not count it as verified.
   */
  private onGetGoogleAccount(address: string): void {
    this.#deviceAccount = address;
    const field = document.querySelector<HTMLInputElement>("#email");
    if (field) field.value = address;
    platform.getDeviceLocation();
  }

  private registerValidate({ name: username, email, mobile: phone, password }: Entries): void {
    if (!requireInternet() || !this.isValid({ name: username, email, mobile: phone, password })) return;
    // For this check the username is the address, while the account created later carries the
    // typed name as its username.
    const applicant = { username: email, phone };
    const objection = objectionOf(CONTROLLER.getService("User").doesUserExist(applicant));
    // Only a check that failed is reported by mail. A taken address or number is an ordinary
    // answer and is just shown to the student.
    if (objection === USER_EXIST_CHECK_ERROR) {
      loginOrRegisterErrorMail(REGISTRATION_ERROR_DOESUSEREXIST, objection, applicant);
    }
    if (objection) return this.display_login_error(objection);

    // Stored before the code is requested, so the entries survive a refused code as well. The
    // password is left out and has to be typed again.
    accountState.REGISTER_USER_INFO = { username, email, mobNum: phone };
    if (!beginRegistration({ username, email, phone, password }, this.#deviceAccount, this)) return;
    CONTROLLER.setVariable("preview", "Register");
    this.leaveFor("VerifyOtp");
  }
}

const register = (form: TemplateResult, signIn: () => void) =>
  signinPage({
    title: "REGISTER",
    content: html`
      ${form}
      <p class="or soft">Or Register via</p>
      ${networks()} ${termsLine("By registering in, I agree to the")}`,
    foot: html`<button type="button" class="button outlined wide" @click=${signIn}>ALREADY HAVE AN ACCOUNT?</button>`,
  });
