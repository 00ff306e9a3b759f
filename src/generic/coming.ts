import { html } from "lit-html";
import { icon } from "../core/icons";
import { client } from "../native";
import { platformView } from "./base/platformview";
import { CONTROLLER } from "./controller";

const notice = html`<section class="notice">${icon("clock")}<p>This screen is on its way.</p></section>`;

/** Stands for a screen that is not built yet: it says so, and back leads to the subjects. */
export function coming<P extends unknown[] = []>(title: string): () => Promise<new () => platformView<P>> {
  return async () =>
    class extends platformView<P> {
      override getTitle(): string {
        return title;
      }

      protected override renderContent(): void {
        this.renderTemplate(notice, "content_wrapper");
        client.closeProgressBar();
      }

      override onBack(): void {
        CONTROLLER.loadView("AllSubjects");
      }
    };
}
