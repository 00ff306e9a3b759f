import { html } from "lit-html";
import { icon } from "../core/icons";
import { View } from "../core/view";
import { client } from "../native";
import { platformView } from "./base/platformview";
import { CONTROLLER } from "./controller";
import { leaveChapter } from "./study/leave";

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

interface TabView<P extends unknown[]> extends View {
  render(...params: P): void;
}

/** The same for what a tab of the chapter screen shows. */
export function comingTab<P extends unknown[] = []>() {
  return async (): Promise<new () => TabView<P>> =>
    class extends View {
      override get staysWithin(): boolean {
        return true;
      }

      override render(): void {
        this.renderTemplate(notice, "chapter_content_wrapper");
      }

      override onBack(): void {
        leaveChapter();
      }
    };
}
