/*
 * Collects the learner's details in a form and carries them on as JSON in the controller's
 * variable "userJson", with no call to a service. A submit checks the entries, writes that draft
 * and moves on to the class screen; `registerUser` reads the same draft later and clears it after
 * success.
 */
import { html } from "lit-html";
import { parse, stringify } from "../../native";
import type { Registration } from "../../services/account/account";
import { field, passwordField } from "../../widgets/form/fields";
import { form, showFieldError } from "../../widgets/form/form";
import { type Entries, findProblem } from "../../widgets/form/rules";
import { PASSWORD_LENGTH_ERROR } from "../config/messages";
import { CONTROLLER } from "../controller";
import { action, EntryView } from "./entryview";

const SHORTEST_PASSWORD = 6;

/** Takes down a new learner. The account is made once they have chosen a class. */
export class RegisterView extends EntryView {
  protected override renderContent(): void {
    // Whoever comes back with a draft finds name, email and number filled in again, but has to
    // type the password anew.
    const earlier = parse<Registration>(CONTROLLER.getVariable("userJson") ?? "");
    const fields = html`
      ${field({ id: "name", label: "Name", value: earlier?.username, autocomplete: "name" })}
      ${field({ id: "email", label: "Email", value: earlier?.email, keyboard: "email", autocomplete: "email" })}
      ${field({ id: "mobile", label: "Mobile Number", value: earlier?.phone, keyboard: "tel", maxlength: 10 })}
      ${passwordField("new-password")}`;
    const details = form(fields, "Register", (entries) => this.onSubmit(entries));
    this.renderCard(
      "Register and Start Learning",
      html`${details}${action("Back", () => this.onBack(), "outlined")}`,
    );
  }

  onSubmit({ name, email, mobile, password }: Entries): void {
    // The length is looked at only when `findProblem` has nothing to report: five characters are
    // refused, six pass.
    const problem = findProblem({ name, email, mobile, password });
    if (problem) return showFieldError(...problem);
    if (password.length < SHORTEST_PASSWORD) return showFieldError("password", PASSWORD_LENGTH_ERROR);
    const registration: Registration = {
      username: name,
      email,
      phone: mobile,
      password,
      mobile_verified: "false",
    };
    // Has to be stored before the account is made: `registerUser` sends the learner back to this
    // form when it finds no draft.
    CONTROLLER.setVariable("userJson", stringify(registration));
    CONTROLLER.loadView("Class");
  }

  override onBack(): void {
    // The draft holds the password, so leaving for the sign-in drops it.
    CONTROLLER.setVariable("userJson", undefined);
    CONTROLLER.loadView("Signin");
  }
}
