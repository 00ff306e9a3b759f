import { html } from "lit-html";
import { signinState } from "../../session/signinstate";
import { infolist } from "../../shell/student/about";
import { backToCatalogue } from "../base/wayback";
import { ABOUT_US_TITLE } from "../config/constants";
import { CONTROLLER } from "../controller";
import { PageView } from "../hub/pageview";

const introduction = () => html`
  <p>Corvane makes an interactive video platform, with which institutes bring their courses to their learners' devices.</p>`;

export class InfoListView extends PageView {
  override getTitle(): string {
    return ABOUT_US_TITLE;
  }

  protected override renderContent(): void {
    this.renderTemplate(infolist(introduction(), "1.0.2"), "content_wrapper");
  }

  override onBack(): void {
    const { ERROR_TYPE } = signinState;
    if (CONTROLLER.getVariable("previousView") === "Error" && ERROR_TYPE)
      CONTROLLER.loadView("Error", ERROR_TYPE);
    else backToCatalogue();
  }
}
