/*
 * Signs a student in with a roll number and password, then prepares the app for them and reloads
 * the start page. Entries are checked first, then the portal is asked, and only an accepted
 * student reaches loginSuccess. Errors go through display_login_error, which counts them and
 * switches to a support message after repeated failures. When the content is fetched elsewhere,
 * the view stops after the sign-in and leaves the rest to that.
 */
import { html, type TemplateResult } from "lit-html";
import {
  ENTER_ALL_FIELDS,
  INTERNET_ERROR,
  SIGN_IN_AS_DORVIK_STUDENT_ERROR_MESSAGE,
} from "../../../config/messages";
import { settings } from "../../../config/settings";
import { CONTROLLER } from "../../../core/controller";
import type { Text } from "../../../core/dialogs";
import { reloadStartPage } from "../../../core/startpage";
import { platform, stringify } from "../../../native";
import { OBJECT_USER_DATA } from "../../../session/session";
import { signinState } from "../../../session/signinstate";
import { loginSuccess } from "../../../shell/entry/login";
import { registerCron } from "../../../shell/entry/registration";
import { noteWayIn } from "../../../shell/entry/wayin";
import { bindMakeCallClick } from "../../../shell/frame/menus/support";
import { field, passwordField } from "../../../widgets/form/fields";
import type { Entries } from "../../../widgets/form/rules";
import { termsLine } from "../../../widgets/terms/terms";
import { AccountView } from "../accountview";
import { registerFoot, signinPage } from "../frame";
import { loginFailure } from "./returning";

/** After so many failures the student is given a number to call instead. */
const TRIES = 2;

/** Signs in the institute's own students, with their roll number. */
export class DorvikStudentView extends AccountView {
  readonly #user = CONTROLLER.getService("User");
  /**
   * Counts messages shown, not requests sent, so blank fields count too. It belongs to this view
   * object and a success doesn't reset it.
   */
  #failures = 0;

  protected override renderContent(): void {
    CONTROLLER.setVariable("dorvikstudentlogin", "true");
    const name = field({ id: "rollnumber", label: "PS ID", keyboard: "email", autocomplete: "username" });
    const fields = html`${name}${passwordField("current-password")}`;
    const form = this.form(fields, "SIGN IN", (entries) => this.student_validate(entries));
    const forgotPassword = () => {
      // ForgotPasswordView reads this to decide whether to ask for a PS ID or an address.
      CONTROLLER.setVariable("preview", "DorvikStudent");
      this.leaveFor("ForgotPassword");
    };
    const register = () => {
      CONTROLLER.origin = { from: "DorvikStudent" };
      this.whileLoading(200, () => this.leaveFor("Register"));
    };
    const content = dorvikstudentsignin(form, forgotPassword);
    const page = signinPage({ title: "LOGIN AS A STUDENT", content, foot: registerFoot(register) });
    this.renderTemplate(page, "content_wrapper");
  }

  override onBack(): void {
    this.backToPrevious(["Signin"]);
  }

  /**
   * With TRIES at 2, the first and second calls show the given message and empty the password
   * field. The third makes the count 3, so the support message replaces whatever was passed in.
   */
  override display_login_error(message: Text): void {
    const needsHelp = ++this.#failures > TRIES;
    const password = document.querySelector<HTMLInputElement>("#password");
    if (password && !needsHelp) password.value = "";
    super.display_login_error(needsHelp ? SIGN_IN_AS_DORVIK_STUDENT_ERROR_MESSAGE() : message);
    // Comes after the message is shown, so that the number in it is on the page when the call is
    // bound.
    bindMakeCallClick(settings.DORVIK_CONTACT_NO);
  }

  private student_validate({ rollnumber, password }: Entries): unknown {
    // Being offline is an obstacle only when no last user is known; otherwise the sign-in goes
    // ahead without network.
    if (!platform.getNetworkState() && !CONTROLLER.getService("Settings").getLastLoggedinUser()) {
      return this.display_login_error(INTERNET_ERROR);
    }
    // Handles only the case where both fields are empty. A single empty one is left to isValid,
    // which names the field.
    if (!rollnumber && !password) {
      document.getElementById("rollnumber")?.focus();
      return this.display_login_error(ENTER_ALL_FIELDS);
    }
    return this.isValid({ rollnumber, password }) && this.loginUser(rollnumber, password);
  }

  private loginUser(username: string, password: string): unknown {
    CONTROLLER.setVariable("userdatainfo", stringify({ username, email: username, password }));
    const last = OBJECT_USER_DATA;
    // A returning student is sent with their recorded address. For anyone else the roll number
    // fills in: 20260001 goes out as both username and email.
    const email = last?.username === username ? last.email : username;
    const answer = this.#user.loginUser({ username, email, password });
    if (answer !== "true") return this.display_login_error(loginFailure(answer, username));
    // Reached only after the portal has accepted the student, so a failed attempt leaves the
    // previous student's way in untouched.
    noteWayIn();
    const products = this.#user.downloadUserProducts();
    // The answer may be something other than a list, and the list may be empty. A missing
    // watch_hours becomes NaN, which isn't above 0, so each of these cases means no quota.
    const hasQuota = Array.isArray(products) && Number(products[0]?.watch_hours) > 0;
    if (hasQuota) CONTROLLER.setVariable("dorvikstudent", "true");
    return this.loginSuccess();
  }

  private async loginSuccess(): Promise<void> {
    // Read before the await, so that a change of the flag during the sign-in can't alter the
    // decision below.
    const goesOnElsewhere = signinState.NETWORK_BOOTSTRAP;
    const isIn = await loginSuccess({
      isNew: true,
      byRollNumber: true,
      reload: false,
      unreported: ["groups", "installation"],
      // Late failures pass through the counting method as well and add to the same total.
      showError: (text) => this.display_login_error(text),
    });
    if (!isIn) return bindMakeCallClick(settings.DORVIK_CONTACT_NO);
    if (goesOnElsewhere) return;
    // Scheduled before the reload, which ends the running page.
    registerCron();
    reloadStartPage();
  }
}

const dorvikstudentsignin = (form: TemplateResult, forgotPassword: () => void) => html`
  ${form}
  <div class="links">
    <button type="button" class="button quiet" @click=${forgotPassword}>FORGOT PASSWORD?</button>
  </div>
  ${termsLine()}`;
