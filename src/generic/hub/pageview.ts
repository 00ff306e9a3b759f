import { openFirstScreen } from "../base/firstscreen";
import type { HeaderOptions } from "../base/header";
import { platformView } from "../base/platformview";

/** A screen behind a tile: only "back" and its title, and back leads to where the learner began. */
export abstract class PageView<P extends unknown[] = []> extends platformView<P> {
  protected override getHeader(): HeaderOptions {
    return { search: false, rightMenu: false };
  }

  override onBack(): void {
    openFirstScreen();
  }
}
