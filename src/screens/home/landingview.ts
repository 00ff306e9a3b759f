import { settings } from "../../config/settings";
import { CONTROLLER } from "../../core/controller";
import { showProgress } from "../../core/life/progress";
import { platform } from "../../native";
import type { HeaderOptions } from "../../shell/frame/header";
import { MavrinView } from "../../shell/frame/mavrinview";
import { opensOnSwipe } from "../../shell/frame/menus/sidemenu";
import { requireInternet } from "../../shell/frame/online";
import { openLanding } from "../../shell/places/footer";

/** A screen at which the app begins: with its name, the bell and a side menu. */
export abstract class LandingView<P extends unknown[] = []> extends MavrinView<P> {
  override readonly isBeginning = true;

  override getTitle(): string {
    return settings.CLIENT_NAME;
  }

  protected override getHeader(): HeaderOptions {
    return { menu: () => this.openMenu(), notifications: true, search: false, rightMenu: false };
  }

  override handleBuyNowClick(): void {
    if (!requireInternet()) return;
    showProgress();
    platform.setStatusAndNavigationBar(true);
    openLanding("BuyNow");
  }

  protected abstract openMenu(): void;

  /** The student is in no subject and no chapter now, and nothing that opens from here leads back further. */
  protected land(key: "AllSubjects" | "HomePage"): void {
    CONTROLLER.enter({});
    CONTROLLER.origin = { from: key };
    opensOnSwipe(() => this.openMenu(), this.life);
  }
}
