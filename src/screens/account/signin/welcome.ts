/*
 * Draws a short page with two buttons, one to sign in and one to register. The markup knows
 * nothing of navigation: it hands the chosen screen's name to a callback, and the view passes that
 * on to the inherited leaveFor.
 */
import { html } from "lit-html";
import { platform } from "../../../native";
import { AccountView } from "../accountview";
import { signinPage } from "../frame";

export class WelcomeView extends AccountView {
  protected override renderContent(): void {
    const page = welcomepage((screen) => this.leaveFor(screen));
    this.renderTemplate(page, "content_wrapper");
  }

  /**
   * Back ends the app here, in keeping with the page's hasBack being false.
   */
  override onBack(): void {
    platform.closeApplication();
  }
}

const welcomepage = (open: (screen: "Signin" | "Register") => void) =>
  signinPage({
    title: "Welcome to Dorvik Mavrin",
    isShort: true,
    hasBack: false,
    content: html`
      <p class="soft">Sign in and start learning</p>
      <div class="side_by_side">
        <button type="button" class="button" @click=${() => open("Signin")}>Sign in</button>
        <button type="button" class="button outlined" @click=${() => open("Register")}>Register</button>
      </div>`,
    foot: html`<p class="foot soft">By signing into the app,<br />You agree to our terms and conditions</p>`,
  });
