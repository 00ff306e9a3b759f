/*
 * Shows a notice with one button, which hands the configured webinar address to openPortalPage;
 * back leads to the first screen.
 */
import { notice } from "../../core/markup/notice";
import { openPortalPage } from "../access/buynow";
import { openFirstScreen } from "../base/firstscreen";
import { platformView } from "../base/platformview";
import { settings } from "../config/settings";

/** Webinars are held on the portal; this leads there. */
export class WebinarView extends platformView {
  override getTitle(): string {
    return "Webinar";
  }

  protected override renderContent(): void {
    // The address is read when the button is pressed, not while the notice is drawn.
    this.renderTemplate(
      webinar(() => openPortalPage(settings.WEBINAR_URL)),
      "content_wrapper",
    );
  }

  override onBack(): void {
    openFirstScreen();
  }
}

const webinar = (open: () => void) =>
  notice("play", "Webinars take place on the portal.", ["Open Webinars", open]);
