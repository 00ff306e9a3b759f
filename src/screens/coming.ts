import { html } from "lit-html";
import { View } from "../core/view";

/** Stands for a screen that is not built yet: it says so, and back leads to the subjects. */
export function coming<P extends unknown[] = []>(title: string): () => Promise<new () => ComingView<P>> {
  return async () =>
    class extends ComingView<P> {
      override title = title;
    };
}

class ComingView<P extends unknown[]> extends View {
  title = "";

  override render(..._params: P): void {
    this.renderTemplate(
      html`<section class="page"><h1>${this.title}</h1><p>This part is on its way.</p></section>`,
      "content_wrapper",
    );
  }
}
