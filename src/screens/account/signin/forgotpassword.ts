/*
 * Requests password instructions for a student and returns to SigninLanding with a confirmation.
 * The "preview" variable, set by the screen before, decides which name is asked for. A refusal is
 * shown on the form, which stays open for another try.
 */
import { FORGOT_PASSWORD_MESSAGE } from "../../../config/messages";
import { CONTROLLER } from "../../../core/controller";
import { corvane_dialog_show } from "../../../core/dialogs";
import { requireInternet } from "../../../shell/frame/online";
import { field } from "../../../widgets/form/fields";
import { AccountView } from "../accountview";
import { signinPage } from "../frame";
import { refusalOf } from "../refusal";
import { accountState } from "../state";

/** Has the portal send instructions for a new password. It asks for the name that the form before asked for. */
export class ForgotPasswordView extends AccountView {
  protected override renderContent(): void {
    // Read while rendering, so the opener has to set "preview" before leaving for this screen.
    const hasRollNumber = CONTROLLER.getVariable("preview") === "DorvikStudent";
    const name = field({
      ...(hasRollNumber ? { id: "rollnumber", label: "PS ID" } : { id: "userid", label: "Email ID" }),
      keyboard: "email",
      autocomplete: "username",
    });
    const content = this.form(name, "SUBMIT", (entries) => {
      // Only one of the two fields is rendered, so the other entry is undefined and ?? picks the
      // one that exists.
      if (requireInternet() && this.isValid(entries))
        this.callForgotPassword(entries.rollnumber ?? entries.userid);
    });
    this.renderTemplate(signinPage({ title: "FORGOT PASSWORD?", content }), "content_wrapper");
  }

  override onBack(): void {
    this.backToOpener("SigninLanding");
  }

  private callForgotPassword(email: string): void {
    // Kept before the portal answers, so it is stored even when the request is refused.
    accountState.USER_EMAIL_ID = email;
    const refusal = refusalOf(CONTROLLER.getService("User").forgotPassword({ email }));
    if (refusal) return this.display_login_error(refusal);
    corvane_dialog_show(FORGOT_PASSWORD_MESSAGE);
    this.leaveFor("SigninLanding");
  }
}
