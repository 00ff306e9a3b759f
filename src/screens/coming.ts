/*
 * Draws a notice in place of a screen's real content. coming() closes over a title and returns a
 * loader, and each run of that loader makes a subclass of ComingView carrying the title. The view
 * looks up its place once, when it is created, and that place decides both whether a footer is
 * drawn and how back leaves.
 */
import { html } from "lit-html";
import { CONTROLLER } from "../core/controller";
import { icon } from "../core/icons";
import { client } from "../native";
import { OBJECT_USER_DATA } from "../session/session";
import { leaveLanding, openLanding, renderFooter } from "../shell/frame/footer";
import type { HeaderOptions } from "../shell/frame/header";
import { MavrinView } from "../shell/frame/mavrinview";
import type { Landing } from "../shell/frame/visits";

export const COMING = "This part is on its way.";

export const comingPart = (title = "") => html`
  <section class="notice">${icon("clock")}${title && html`<h2>${title}</h2>`}<p>${COMING}</p></section>`;

/** Stands for a screen that is not built yet: it says so, and back leads to where the student was. */
export function coming<P extends unknown[] = []>(title: string): () => Promise<new () => ComingView<P>> {
  return async () =>
    class extends ComingView<P> {
      /**
       * The right-hand title is the function's parameter, not the field being set.
       */
      override title = title;
    };
}

const PLACES: Landing[] = ["BuyNow"];

class ComingView<P extends unknown[]> extends MavrinView<P> {
  title = "";
  /**
   * Undefined when the target isn't listed in PLACES; no footer is drawn then.
   */
  readonly #place = PLACES.find((place) => place === CONTROLLER.targetViewname);

  override getTitle(): string {
    return this.title;
  }

  protected override getHeader(): HeaderOptions {
    return { search: false, rightMenu: false };
  }

  protected override renderContent(): void {
    this.renderTemplate(comingPart(), "content_wrapper");
    if (this.#place) renderFooter(this.#place);
    client.closeProgressBar();
  }

  override onBack(): void {
    // Without a place the session decides: user data leads to one of two landings, no user data to
    // "SigninLanding".
    if (this.#place) leaveLanding(this.#place);
    else if (OBJECT_USER_DATA) openLanding(CONTROLLER.getVariable("audioPrep") ? "AudioPrep" : "AllSubjects");
    else CONTROLLER.loadView("SigninLanding");
  }
}
