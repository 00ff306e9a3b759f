import { portalPage } from "../base/portalframe";
import { settings } from "../config/settings";
import { CONTROLLER } from "../controller";
import { FramedView } from "../hub/portalpages";

abstract class TilePageView extends FramedView {
  override onBack(): void {
    CONTROLLER.setVariable("previousView", "");
    super.onBack();
  }
}

export class GlossaryView extends TilePageView {
  override getTitle(): string {
    return "Glossaries";
  }

  protected frame() {
    return { id: "glossary_content", src: portalPage("/glossary", { dialog: true }), patience: 2000 };
  }
}

export class DownloadsView extends TilePageView {
  override getTitle(): string {
    return "Downloads";
  }

  protected frame() {
    return { id: "usercertificate_content", src: portalPage(settings.DOWNLOADS_URL), patience: 2000 };
  }
}
