/*
 * Asks the portal to send a new password and returns to the sign-in once it agrees. Errors stay in
 * the form, so the learner can correct the name and try again.
 */
import { html } from "lit-html";
import { corvane_dialog_show } from "../../core/dialogs";
import { field } from "../../widgets/form/fields";
import { form, showFormError } from "../../widgets/form/form";
import { ERROR_MESSAGE, FORGOT_PASSWORD_MESSAGE } from "../config/messages";
import { CONTROLLER } from "../controller";
import { action, EntryView, nameEmpty, nameLabel } from "./entryview";

export class ForgotPasswordView extends EntryView {
  protected override renderContent(): void {
    const name = field({ id: "email", label: nameLabel(), keyboard: "email", autocomplete: "username" });
    const request = form(name, "E-mail new password", ({ email }) => this.onSubmit(email));
    this.renderCard("Forgot Password?", html`${request}${action("Back", () => this.onBack(), "outlined")}`);
  }

  async onSubmit(name: string): Promise<void> {
    if (!name) return showFormError(nameEmpty());
    // The learner may have typed an address or a user name, so the same text is sent as both.
    const request = { email: name, username: name };
    await this.oneTap(200, () => {
      const answer = CONTROLLER.getService("User").forgotPassword(request);
      // A plain string is an error message in itself; otherwise the status decides, and a refusal
      // without data gets the general message.
      if (typeof answer === "string") return showFormError(answer);
      if (answer.status !== 200) return showFormError(String(answer.data ?? ERROR_MESSAGE));
      corvane_dialog_show(FORGOT_PASSWORD_MESSAGE);
      CONTROLLER.loadView("Signin");
    });
  }

  override onBack(): void {
    CONTROLLER.loadView("Signin");
  }
}
