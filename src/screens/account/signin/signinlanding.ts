/*
 * Draws the screen on which a student chooses how to sign in, or passes a returning one straight
 * on to the form. An error from the caller stops that passing on; a first visit gets the help
 * before the choice, and leaving the help draws the choice with the same error. Each button
 * reports its tap and then loads its screen behind a short loading sign. The two web sign-ins
 * leave the app and rely on a time stamp kept on the device for the way back.
 */
import { html } from "lit-html";
import { OBJECT_SERVER_DOMAIN } from "../../../config/addresses";
import { ERROR_MESSAGE, INTERNET_ERROR } from "../../../config/messages";
import { CONTROLLER } from "../../../core/controller";
import { icon } from "../../../core/markup/icons";
import { navigation } from "../../../core/startpage";
import type { ScreenKey } from "../../../core/tables";
import { client, platform } from "../../../native";
import { errorArea } from "../../../widgets/form/form";
import { termsLine } from "../../../widgets/terms/terms";
import { AccountView } from "../accountview";
import { registerFoot, signinPage } from "../frame";
import { networks } from "../networks";
import { helpSlider, isHelpDue } from "./helpslider";
import { needsForm } from "./returning";

/** The ways into the app, for those who are not signed in. */
export class SigninLandingView extends AccountView<[error?: string]> {
  protected override renderContent(error = ""): void {
    // An error has to be read here first, so it comes before the redirect. Students of a social
    // network stay too, as needsForm() is false for them.
    if (!error && needsForm()) return CONTROLLER.loadView("Signin");
    const draw = () => this.renderLanding(error);
    if (isHelpDue()) this.renderTemplate(html`${helpSlider(draw)}`, "content_wrapper");
    else draw();
  }

  override onBack(): void {
    platform.closeApplication();
  }

  /** Nothing calls this at present. */
  signinByFacebook(): void {
    this.signinOnTheWeb("/loginfromfb.html");
  }

  /** Nothing calls this at present. */
  signinByGmail(): void {
    this.signinOnTheWeb("/loginfromgoogle.html");
  }

  /** The network's web page leads back to the start page, which knows the return by its time stamp. */
  private signinOnTheWeb(path: string): void {
    if (!platform.getNetworkState()) return this.display_login_error(INTERNET_ERROR);
    this.after(250, () => {
      const timestamp = String(Date.now());
      // Has to be kept before the page is left, since the return is checked against it.
      platform.setPreference("senttimestamp", timestamp);
      navigation.open(`${OBJECT_SERVER_DOMAIN}${path}?timestamp=${timestamp}`);
    });
  }

  private renderLanding(error: string): void {
    CONTROLLER.origin = { from: "SigninLanding" };
    // Gives back a handler and loads nothing yet, so the template can call it while drawing.
    // open("Signin") reports "Email Button Clicked" under "login_old_user"; "Register" has a name
    // and category of its own.
    const open = (screen: ScreenKey) => () => {
      if (screen === "Register") trackTap("Register", "registration_new_user", "Registration");
      else trackTap(screen === "Signin" ? "Email" : "Dorvik Student");
      this.whileLoading(100, () => CONTROLLER.loadView(screen));
    };
    const foot = html`${registerFoot(open("Register"))}<p class="maker">Corvane</p>`;
    this.renderTemplate(signinPage({ content: signinlanding(open), foot }), "content_wrapper");
    // Comes after the drawing, because the message needs the error area of the page. The caller's
    // text only decides whether there is a message, not what it says.
    if (error) this.display_login_error(ERROR_MESSAGE);
  }
}

function trackTap(button: string, name = "login_old_user", category = "Sign in"): void {
  client.trackScreen(name, category, `${button} Button Clicked`, "", "", "");
}

const signinlanding = (open: (screen: ScreenKey) => () => void) => html`
  <h2>SIGN IN VIA</h2>
  ${networks((name) => trackTap(name))}
  <p class="or soft">or</p>
  <button type="button" class="button wide student" @click=${open("DorvikStudent")}>
    ${icon("bulb")}<span>Sign in as <b>Dorvik Student</b></span>
  </button>
  <button type="button" class="button wide" @click=${open("Signin")}>
    ${icon("mail")}<span>Sign in via <b>Email</b></span>
  </button>
  ${errorArea} ${termsLine()}`;
