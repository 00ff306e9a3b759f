/*
 * Shows a single message, from which the back key closes the app. The string given to the screen
 * is kept in signinState and decides what the template draws.
 */
import { html, nothing } from "lit-html";
import { NETWORK_ERROR } from "../../config/messages";
import { settings } from "../../config/settings";
import { CONTROLLER } from "../../core/controller";
import { icon } from "../../core/markup/icons";
import { platform } from "../../native";
import { signinState } from "../../session/signinstate";
import type { HeaderOptions } from "../frame/header";
import { MavrinView } from "../frame/mavrinview";

/** A dead end with one message: the network's settings are wrong, or whatever the page was given to tell. */
export class ErrorView extends MavrinView<[error: string]> {
  override getTitle(): string {
    return settings.PROJECT_TITLE;
  }

  protected override getHeader(): HeaderOptions {
    return { search: false, rightMenu: { notes: false } };
  }

  protected override renderContent(error: string): void {
    CONTROLLER.origin = { from: "Error" };
    signinState.ERROR_TYPE = error;
    this.renderTemplate(errorTemplate(error), "content_wrapper");
  }

  override onBack(): void {
    platform.closeApplication();
  }
}

/**
 * Only the exact string "proxyerror" is a code: it brings the offline icon, NETWORK_ERROR and the
 * settings button. Any other string is shown as it came. lit-html inserts it as text, so "<b>No
 * entry</b>" appears with its tags.
 */
const errorTemplate = (error: string) => html`
  <section class="notice" id="error_template_text_wrapper">
    ${icon(error === "proxyerror" ? "offline" : "warning")}
    <p id="error_template_text">${error === "proxyerror" ? NETWORK_ERROR : error}</p>
    ${error === "proxyerror" ? networkSettings : nothing}
  </section>`;

/**
 * Needs no argument, so one template made at loading serves each rendering.
 */
const networkSettings = html`
  <button type="button" id="error_template_button" class="button" @click=${() => platform.openSettings()}>Network Settings</button>`;
