/*
 * Offers the two ways in, sign-in and registration, as buttons on one card; back closes the app.
 */
import { html } from "lit-html";
import { platform } from "../../native";
import { CONTROLLER } from "../controller";
import { action, EntryView } from "./entryview";

export class WelcomeView extends EntryView {
  protected override renderContent(): void {
    this.renderCard("Sign in and start learning", welcomepage);
  }

  override onBack(): void {
    platform.closeApplication();
  }
}

/**
 * May stand below the class because `renderContent` reads it only after the module has been
 * evaluated.
 */
const welcomepage = html`
  <div class="side_by_side">
    ${action("Sign in", () => CONTROLLER.loadView("Signin"))}
    ${action("Register", () => CONTROLLER.loadView("Register"), "outlined")}
  </div>
  <p class="soft">By signing into the app,<br />You agree to our terms and conditions</p>`;
