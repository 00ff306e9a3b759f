import { safeHtml } from "../../core/markup/safehtml";
import { platform } from "../../native";
import { CONTROLLER } from "../controller";
import { action, EntryView } from "./entryview";

/** Tells why a single sign-on has failed. The text may hold markup. */
export class SamlErrorView extends EntryView<[text: string]> {
  protected override renderContent(text: string): void {
    this.renderCard(
      safeHtml(text, "text"),
      action("Retry", () => CONTROLLER.loadView("Signin")),
      "Sign In",
    );
  }

  override onBack(): void {
    platform.closeApplication();
  }
}
