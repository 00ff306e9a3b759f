import { corvane_dialog_show } from "../../core/dialogs";
import { MavrinView } from "../../shell/frame/mavrinview";
import { checkNotifications, type HeaderOptions, renderHeader } from "./header";

/**
 * Base of the generic screens: the order of drawing that all screens have, under the generic header. A title may
 * hold inline markup. `P` is what the screen is opened with.
 */
export abstract class platformView<P extends unknown[] = []> extends MavrinView<P> {
  protected override getHeader(..._params: P): HeaderOptions {
    return {};
  }

  protected override renderHeader(...params: P): void {
    renderHeader(this.getTitle(...params), this.getHeader(...params));
  }

  /** Nothing calls this at present. */
  renderBody(): void {
    corvane_dialog_show("This method needs to be overridden with your own implementation");
  }

  protected override checkNotifications(): void {
    checkNotifications();
  }
}
