/*
 * Signs a learner in by password, by the portal's single sign-on, or offline against the record
 * kept on the device. That record decides the path: it fills in and locks the name of a returning
 * learner, permits a sign-in without network, and is resumed after an online sign-in if it is
 * complete and belongs to the same learner. Otherwise `loginSuccess` takes over and brings groups,
 * products and content. Taps and automatic sign-ons go through `oneTap`, and failures end in
 * `display_login_error` with the form still in place.
 */
import { html, nothing } from "lit-html";
import { input } from "../../core/dom/page";
import { reloadStartPage } from "../../core/startpage";
import { platform, stringify } from "../../native";
import { OBJECT_USER_DATA, type UserRecord } from "../../session/session";
import { noteWayIn } from "../../shell/entry/wayin";
import { field, passwordField } from "../../widgets/form/fields";
import { form } from "../../widgets/form/form";
import { findProblem } from "../../widgets/form/rules";
import { termsLine } from "../../widgets/terms/terms";
import { openFirstScreen } from "../base/firstscreen";
import { EMAIL_EMPTY, INTERNET_ERROR, USER_NOT_REGISTERED, VALID_EMAIL } from "../config/messages";
import { settings } from "../config/settings";
import { CONTROLLER } from "../controller";
import { setUserProductType } from "../groups/product";
import { action, display_login_error, EntryView, nameEmpty, nameLabel } from "./entryview";
import { loginSuccess } from "./install";
import { isSignOnName, samlLogin } from "./saml";

export class SigninView extends EntryView {
  readonly #user = CONTROLLER.getService("User");
  /** Who was signed in on this device. Without their content, a sign-in begins anew. */
  readonly #stored =
    platform.getBootstrapStatus() === "completed"
      ? CONTROLLER.getService("Settings").getLastLoggedinUser()
      : "";

  protected override renderContent(): void {
    const name = this.#returningName();
    // Such a learner gets no form at all, so this returns before the code below looks up the
    // inputs.
    if (this.#isReturning() && cameBySignOn(name)) {
      const signOn = action("Sign In", () => this.#leaveForSignOn());
      return this.renderCard("Sign In and Start Learning", signOn);
    }
    const fields = html`
      ${field({ id: "email", label: nameLabel(), value: name, isFixed: name !== "", keyboard: "email", autocomplete: "username" })}
      ${passwordField("current-password")}`;
    this.renderCard(
      "Sign In and Start Learning",
      html`
        ${form(fields, "Sign In", ({ email, password }) => this.onSigninClick(email, password))}
        ${settings.ENABLE_FORGOT_PASSWORD ? action("Forgot Password?", () => CONTROLLER.loadView("ForgotPassword"), "quiet") : nothing}
        ${settings.SIGNIN_OFFERS_REGISTER && !name ? action("Register", () => CONTROLLER.loadView("Register"), "outlined") : nothing}
        ${settings.SIGNIN_OFFERS_TERMS ? termsLine(undefined, () => this.callTermsandConditions(200)) : nothing}`,
    );
    // Enter in a form's field would submit it; here it moves on to the password instead. The
    // listener can be set only after `renderCard` has put the inputs on the page.
    input("email").addEventListener("keydown", (event) => {
      if (event.key !== "Enter") return;
      event.preventDefault();
      input("password").focus();
    });
    if (settings.SAML_LOGIN) this.#watchSignOn(name);
  }

  onSigninClick(name: string, password: string): Promise<void> {
    return this.oneTap(300, () => this.signin_validate(name, password) && this.loginUser(name, password));
  }

  signin_validate(name: string, password: string): boolean {
    // Without network, only a device that has a stored record gets past here; `loginUser` then
    // decides whether that record may be used offline.
    if (!platform.getNetworkState() && !this.#stored) {
      display_login_error(INTERNET_ERROR);
      return false;
    }
    // A name that the learner can't change must not be refused for its form.
    const isAddress = settings.VERIFY_EMAIL && !input("email").readOnly;
    // The key picks the rule: under `userid` a plain name isn't held to the form of an address.
    // The input is called "email" in both cases, which is why every id but "password" is mapped
    // back to it below.
    const problem = findProblem(isAddress ? { email: name, password } : { userid: name, password });
    if (!problem) return true;
    const [id, message] = problem;
    input(id === "password" ? id : "email").focus();
    if (message === VALID_EMAIL) input("email").value = "";
    display_login_error(message === EMAIL_EMPTY ? nameEmpty() : message);
    return false;
  }

  async loginUser(name: string, password: string): Promise<void> {
    const stored = this.#stored;
    // A record marked `loginRequiredOnline` isn't enough offline: the attempt goes on to the
    // online call and shows what that answers.
    if (stored && !stored.loginRequiredOnline && !platform.getNetworkState())
      return this.loginUserOffline(password, stored);
    const answer = this.#user.loginUser({ username: name, email: name, password });
    // Whoever has another address by now, or another account, could never leave this screen.
    if (answer === USER_NOT_REGISTERED) input("email").readOnly = false;
    if (answer !== "true") return display_login_error(answer);
    noteWayIn();
    // A registration may have been cut off before the first sign-in, and a sign-in before it knew its groups.
    const isWhole = stored && stored.isloggedin && stored.groups.length > 0;
    // `OBJECT_USER_DATA` is a live import, read here only after the sign-in has been answered. If
    // uid 7 is stored and 7 signs in, the record is resumed; if 8 signs in, or the stored record
    // has no groups, everything is fetched by `loginSuccess`.
    if (isWhole && OBJECT_USER_DATA?.uid === stored.uid) this.#resume(stored, OBJECT_USER_DATA);
    else await loginSuccess();
  }

  loginUserOffline(password: string, user: UserRecord): void {
    const answer = this.#user.loginUserOffline(password, user);
    if (answer === "true") reloadStartPage({ ftl: "true" });
    else display_login_error(answer);
  }

  override onBack(): void {
    platform.closeApplication();
  }

  /** A learner whom the portal had signed out keeps their record, with the names and the password that it has now. */
  #resume(stored: UserRecord, { username, email, password }: UserRecord): void {
    // An empty name or address in the new data doesn't wipe the stored one, whereas the password
    // is taken over as it is. Clearing both flags makes `#isReturning` false for this record from
    // now on.
    const names = { username: username || stored.username, email: email || stored.email };
    const user = { ...stored, ...names, password, loginRequiredOnline: false, loginRequiredOffline: false };
    this.#user.saveUser(user);
    // The page may have started on this screen.
    platform.initializeUser(stringify(user));
    setUserProductType();
    // A notification that is still waiting decides the first screen in place of the list of
    // subjects.
    if (platform.getPreference("pendingNotification")) openFirstScreen();
    else CONTROLLER.loadView("AllSubjects");
  }

  #isReturning(): boolean {
    return !!this.#stored && !!(this.#stored.loginRequiredOffline || this.#stored.loginRequiredOnline);
  }

  /**
   * Empty for a new learner, and `renderContent` relies on that: an empty name leaves the field
   * open to typing and lets the register button show.
   */
  #returningName(): string {
    const user = this.#stored;
    if (!user || !this.#isReturning()) return "";
    return settings.CLIENT_NAME === "Quenbo" || settings.USE_USER_NAME ? user.username : user.email;
  }

  #watchSignOn(returningName: string): void {
    // The form stays beneath for a failure, and for a session that the portal has refused since.
    const hasSession = OBJECT_USER_DATA && !OBJECT_USER_DATA.loginRequiredOnline;
    // Back from the sign-on page with a session, the learner needs no further tap, and the content
    // is brought at once.
    if (hasSession && platform.getPreference("samlLogin") === "true") this.oneTap(0, loginSuccess);
    const password = input("password");
    // A new learner can't type a password until the name is known not to belong to the sign-on.
    // With `VERIFY_EMAIL` set, a half-typed address yields undefined and leaves the lock as it
    // was; a full one outside the domain opens it, and one inside empties the password and leaves
    // for the portal.
    password.readOnly = returningName === "";
    input("email").addEventListener("input", () => {
      const isSignOn = isSignOnName(input("email").value.trim());
      if (isSignOn !== undefined) password.readOnly = isSignOn;
      if (!isSignOn) return;
      password.value = "";
      input("email").blur();
      this.#leaveForSignOn();
    });
  }

  #leaveForSignOn(): void {
    // The network is looked at when the step runs, so a connection lost since the screen opened is
    // still noticed.
    this.oneTap(250, () => (platform.getNetworkState() ? samlLogin() : display_login_error(INTERNET_ERROR)));
  }
}

/** Whether the learner came by single sign-on, and so has no password to type here. */
const cameBySignOn = (name: string) =>
  settings.SAML_LOGIN && (platform.getPreference("samlLogin") === "true" || isSignOnName(name) === true);
