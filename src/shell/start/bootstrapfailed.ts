/*
 * Names the class whose content is incomplete and offers a retry, which opens the bootstrap page
 * again if there is a network and otherwise shows a dialog over this screen. Going back closes the
 * app.
 */
import { html } from "lit-html";
import { BOOTSTRAP_OFFLINE } from "../../config/messages";
import { corvane_dialog_show } from "../../core/dialogs";
import { icon } from "../../core/markup/icons";
import { openPage } from "../../core/startpage";
import { View } from "../../core/view";
import { platform } from "../../native";

/** The content of a class could not be loaded whole. What is there stays, and a retry loads the rest. */
export class BootstrapFailedView extends View {
  override render(classname: string): void {
    const retry = () => {
      // Asked at each press and not at rendering, so the same button works once the connection is
      // back.
      if (platform.getNetworkState()) openPage("bootstrap", { classname });
      else corvane_dialog_show(BOOTSTRAP_OFFLINE);
    };
    this.renderTemplate(bootstrapfailed(classname, retry), "content_wrapper");
  }

  override onBack(): void {
    platform.closeApplication();
  }
}

const bootstrapfailed = (classname: string, retry: () => void) => html`
  <section class="notice">
    ${icon("warning")}
    <h1>${classname}</h1>
    <p>The content could not be loaded completely.</p>
    <button type="button" class="button" @click=${retry}>Retry</button>
  </section>`;
