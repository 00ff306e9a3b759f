import { html, nothing } from "lit-html";
import { iconButton } from "../../core/markup/icons";
import type { HeaderOptions } from "../../generic/base/header";
import { renderHeader } from "../../generic/base/header";
import { platformView } from "../../generic/base/platformview";
import { settings } from "../../generic/config/settings";
import { CONTROLLER } from "../../generic/controller";
import { client } from "../../native";
import { transferState } from "./state";
import "./transfer.css";

/** Lets the student see the button go down. */
const TAP_PAUSE = 200;

const header = (hasBack: boolean) => html`
  <div id="header" class="bar transfer_header">
    ${hasBack ? iconButton("back_logo", "back", "Back", () => CONTROLLER.onBack()) : nothing}
    <h1><img src="../images/homepage_top_logo.png" alt=${settings.PROJECT_TITLE} /></h1>
    <img src="../images/corvane-logo.png" alt="" />
    ${iconButton("settings_logo", "settings", "Settings", () => client.showSystemSettings())}
  </div>`;

/** A screen under the header of the app around it or, without one, under the transfer's own. */
export abstract class HostedView<P extends unknown[]> extends platformView<P> {
  protected override renderHeader(...params: P): void {
    const options = this.getHeader(...params);
    if (transferState.runsAlone) this.renderTemplate(header(options.back !== false), "header_wrapper");
    else renderHeader(this.headerTitle(...params), options);
  }

  protected headerTitle(..._params: P): string {
    return "";
  }
}

/** Base of the screens of the transfer. */
export abstract class peerSyncView<P extends unknown[] = []> extends HostedView<P> {
  override getTitle(): string {
    return "Sync";
  }

  protected override headerTitle(): string {
    return settings.PROJECT_TITLE === "quenbo" ? "" : this.getTitle();
  }

  protected override getHeader(): HeaderOptions {
    return { search: false, rightMenu: false };
  }

  /** A handler for a button; of two quick taps only the later counts. */
  protected onTap(run: () => void): () => void {
    return () => {
      this.#cancelTap?.();
      this.#cancelTap = this.after(TAP_PAUSE, run);
    };
  }

  #cancelTap: (() => void) | undefined;
}
