import { html, type TemplateResult } from "lit-html";
import { ERROR_MESSAGE } from "../../../config/messages";
import { CONTROLLER } from "../../../core/controller";
import type { Text } from "../../../core/dialogs";
import { reloadStartPage } from "../../../core/startpage";
import { platform, stringify } from "../../../native";
import { OBJECT_USER_DATA, storeSessionUser, type UserRecord } from "../../../session/session";
import { signinState } from "../../../session/signinstate";
import { takeVouchedSignin } from "../../../shell/entry/entry";
import { loginSuccess, showEntryError } from "../../../shell/entry/login";
import { fetchPurchases } from "../../../shell/entry/purchases";
import { noteWayIn } from "../../../shell/entry/wayin";
import { requireInternet } from "../../../shell/frame/online";
import { openFirstScreen } from "../../../shell/start/firstscreen";
import { setUserProductType } from "../../../shell/student/product";
import { setUserData } from "../../../shell/student/userdata";
import { field, passwordField } from "../../../widgets/form/fields";
import type { Entries } from "../../../widgets/form/rules";
import { termsLine } from "../../../widgets/terms/terms";
import { AccountView } from "../accountview";
import { registerFoot, signinPage } from "../frame";
import { loginFailure, needsForm, returningUser, signinName } from "./returning";

/** Signs in with a name and a password, and lets those in who have come by another road. */
export class SigninView extends AccountView {
  readonly #user = CONTROLLER.getService("User");
  readonly #settings = CONTROLLER.getService("Settings");

  protected override renderContent(): void {
    const user = OBJECT_USER_DATA;
    const isVouchedFor = takeVouchedSignin();
    const hasBought = platform.getPreference("upgradeuser") === "true";
    if (hasBought) platform.setPreference("upgradeuser", "");

    if (user && hasBought) this.withoutForm(() => this.upgrade(user));
    else if (user && isVouchedFor) this.withoutForm(() => this.enter());
    else if (user && platform.getPreference("ssoLogin") === "true") this.withoutForm(() => this.renew());
    else this.renderForm();
  }

  override onBack(): void {
    if (needsForm()) platform.closeApplication();
    // The keyboard has gone by then.
    else this.after(200, () => CONTROLLER.loadView("SigninLanding"));
  }

  private withoutForm(run: () => unknown): void {
    this.renderTemplate(signinPage({ hasBack: false }), "content_wrapper");
    this.whileLoading(100, run);
  }

  private renderForm(): void {
    // Who has begun to register on this page is not the student of this device.
    const known = CONTROLLER.getVariable("userJson") ? undefined : returningUser();
    const name = field({
      id: "userid",
      label: "Email",
      value: known && signinName(known),
      isFixed: known !== undefined,
      keyboard: "email",
      autocomplete: "username",
    });
    const fields = html`${name}${passwordField("current-password")}`;
    const form = this.form(fields, "SIGN IN", (entries) => this.signin_validate(entries));
    const register = () => {
      CONTROLLER.origin = { from: "Signin" };
      this.whileLoading(200, () => CONTROLLER.loadView("Register"));
    };
    const page = {
      title: "LOGIN",
      content: signin(form, () => this.whileLoading(200, () => CONTROLLER.loadView("SendOtp"))),
      foot: known ? undefined : registerFoot(register),
    };
    this.renderTemplate(signinPage(page), "content_wrapper");
  }

  private signin_validate({ userid, password }: Entries): unknown {
    if (!this.#settings.getLastLoggedinUser() && !requireInternet()) return;
    return this.isValid({ userid, password }) && this.loginUser(userid, password);
  }

  /** The device checks the password itself where it holds the student's content and the portal has no objection. */
  private loginUser(name: string, password: string): unknown {
    const stored = this.#settings.getLastLoggedinUser();
    const known = stored && [stored.username, stored.email].includes(name) ? stored : undefined;
    if (known && !known.loginRequiredOnline && platform.getBootstrapStatus() === "completed") {
      const answer = this.#user.loginUserOffline(password, known);
      if (answer === "true") return reloadStartPage();
      // The portal may know a newer one.
      if (!platform.getNetworkState()) return this.display_login_error(answer);
    }
    const names = { username: name, email: known?.email || name };
    signinState.OBJECT_USER_ENTERED_DATA = names;
    const answer = this.#user.loginUser({ ...names, password });
    if (answer === "true") noteWayIn();
    return this.onAnswer(answer, name);
  }

  /** After a purchase the device is empty, but the session in memory is enough to come back. */
  private upgrade({ username, email, password }: UserRecord): unknown {
    if (password && platform.getPreference("socialLogin") !== "true") {
      return this.onAnswer(this.#user.loginUser({ username, email, password, hash: true }), username);
    }
    const isKnown = this.#user.loginRedirect(email) === true && setUserData(email);
    return isKnown ? this.enter() : this.showFailure(ERROR_MESSAGE);
  }

  /** Who has come from the sign-on site has no password here; the portal decides whether the session goes on. */
  private renew(): unknown {
    const isRefused = returningUser() && this.#user.loginRedirect() !== true;
    return isRefused ? CONTROLLER.loadView("SigninRedirect") : this.enter();
  }

  private onAnswer(answer: string, name: string): unknown {
    return answer === "true" ? this.enter() : this.showFailure(loginFailure(answer, name));
  }

  /** A student whose content is on the device goes on where they left. For anybody else it comes first. */
  private enter(): unknown {
    const stored = this.#settings.getLastLoggedinUser();
    const user = OBJECT_USER_DATA;
    const isHere =
      stored &&
      user &&
      stored.uid === user.uid &&
      // An earlier sign-in may have been cut off before it knew its groups.
      stored.groups.length &&
      platform.getBootstrapStatus() === "completed" &&
      // A registration that broke off has left a record, and no content.
      this.#settings.getUserProducts(user.uid);
    if (!isHere) {
      return loginSuccess({ showError: (text) => this.showFailure(text) });
    }
    const session = {
      ...stored,
      password: user.password ?? stored.password,
      loginRequiredOnline: false,
      loginRequiredOffline: false,
    };
    storeSessionUser(session);
    platform.initializeUser(stringify(session));
    setUserProductType();
    openFirstScreen();
    fetchPurchases();
  }

  /** Who came without the form finds it behind the message. Students of the sign-on site have their own screen. */
  private showFailure(text: Text): void {
    // Live classes take a while to load: the student may be on another screen by now.
    if (this.life.aborted) return showEntryError(text);
    const hasForm = document.getElementById("userid") !== null;
    if (!hasForm && platform.getPreference("ssoLogin") === "true") return showEntryError(text);
    if (!hasForm) this.renderForm();
    this.display_login_error(text);
  }
}

const signin = (form: TemplateResult, sendOtp: () => void) => html`
  ${form}
  <div class="links">
    <button type="button" class="button quiet" @click=${sendOtp}>OTP LOGIN</button>
    <button type="button" class="button quiet" @click=${forgotPassword}>FORGOT PASSWORD?</button>
  </div>
  ${termsLine()}`;

function forgotPassword(): void {
  CONTROLLER.setVariable("preview", "Signin");
  CONTROLLER.loadView("ForgotPassword");
}
