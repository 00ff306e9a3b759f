/*
 * Draws the start screen of the standalone transfer, whose buttons open the portal's login address
 * or load the Sync view. No screen lies behind it, so back closes the application.
 */
import { navigation } from "../../../core/startpage";
import type { HeaderOptions } from "../../../generic/base/header";
import { CONTROLLER } from "../../../generic/controller";
import { platform } from "../../../native";
import { peerSyncView } from "../peersyncview";
import { homepage } from "../templates";

/** The first screen where the transfer runs by itself. */
export class HomePageView extends peerSyncView {
  protected override getHeader(): HeaderOptions {
    // The header template tests for exactly false; leaving the option undefined would show the
    // back button.
    return { ...super.getHeader(), back: false };
  }

  protected override renderContent(): void {
    const content = homepage({
      login: this.onTap(login),
      sync: this.onTap(() => CONTROLLER.loadView("Sync")),
    });
    this.renderTemplate(content, "content_wrapper");
  }

  override onBack(): void {
    platform.closeApplication();
  }
}

function login(): void {
  navigation.open(`${platform.getPortalDomain()}?app=true&smartcloud=${platform.getLocalServerPath()}`);
}
