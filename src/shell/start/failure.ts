import { html } from "lit-html";
import { ERROR_MESSAGE } from "../../config/messages";
import { settings } from "../../config/settings";
import type { Failure } from "../../core/controller";
import { replaceWrappers } from "../../core/dom/page";
import { endProgress } from "../../core/life/progress";
import { icon } from "../../core/markup/icons";
import { reloadStartPage } from "../../core/startpage";
import { client, platform } from "../../native";
import type { HeaderOptions } from "../frame/header";
import { MavrinView } from "../frame/mavrinview";
import { openLanding } from "../places/footer";

/** Behind these lies no other screen to go back to. */
const FIRST_SCREENS: string[] = ["AllSubjects", "SigninLanding", "SigninRedirect", "Signin"];

/**
 * Stands in the place of a screen that could not be opened, or of a start that has failed. It is in no table,
 * since loading a module may be what fails.
 */
export class FailureView extends MavrinView<[failure?: Failure]> {
  /** Nothing where the app has not got beyond its start. */
  #failure: Failure | undefined;

  override render(failure?: Failure): void {
    if (failure && !FIRST_SCREENS.includes(failure.key)) this.#failure = failure;
    endProgress();
    client.removeDialog();
    platform.setDeviceOrientation("portrait");
    platform.setStatusAndNavigationBar(true);
    replaceWrappers();
    super.render();
  }

  override getTitle(): string {
    return settings.PROJECT_TITLE;
  }

  /** The menu reports the issue, and resets an app that fails at every start. */
  protected override getHeader(): HeaderOptions {
    return { search: false, rightMenu: { notes: false } };
  }

  protected override renderContent(): void {
    this.renderTemplate(notice(this.#failure?.retry ?? (() => reloadStartPage())), "content_wrapper");
  }

  override onBack(): void {
    if (this.#failure) openLanding("AllSubjects");
    else platform.closeApplication();
  }
}

const notice = (retry: () => void) => html`
  <section class="notice">
    ${icon("warning")}
    <p role="alert">${ERROR_MESSAGE}</p>
    <button type="button" class="button" @click=${retry}>Try again</button>
  </section>`;
