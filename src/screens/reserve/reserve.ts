/*
 * Holds a class chooser and three screens that exist to show a popup. They share a header without
 * search and right menu, and a back button that leads to AllSubjects. The popup screens supply a
 * title and an openPopup method, and PopupView does the rest: it draws a button with that title
 * and then opens the popup.
 */
import { html } from "lit-html";
import { CONTROLLER } from "../../core/controller";
import type { HeaderOptions } from "../../shell/frame/header";
import { MavrinView } from "../../shell/frame/mavrinview";
import { classList } from "../../widgets/lists/classlist";
import { openStoreFilter, openUnableToUpload } from "../store/reserve/popups";

abstract class ReserveView<P extends unknown[] = []> extends MavrinView<P> {
  protected override getHeader(): HeaderOptions {
    return { search: false, rightMenu: false };
  }

  override onBack(): void {
    CONTROLLER.loadView("AllSubjects");
  }
}

interface Class {
  nid: string;
  image: string;
  title: string;
}

/** The older list of classes, which knows them by their ids. */
export class ClassesView extends ReserveView<[classes: Class[], choose: (nid: string) => void]> {
  override getTitle(): string {
    return "Class";
  }

  /**
   * The list hands over a whole class, but choose receives its nid alone, so the caller has to
   * look up anything else itself.
   */
  protected override renderContent(classes: Class[], choose: (nid: string) => void): void {
    const content = html`
      <main class="page narrow">
        <header id="classes_header_wrapper">
          <p class="soft">It's great to have you on board.<br />just a few more details.<br />then we can get started.</p>
          <h2>Select your Class</h2>
        </header>
        ${classList(classes, ({ nid }) => choose(nid))}
      </main>`;
    this.renderTemplate(content, "content_wrapper");
  }
}

/** Opens a popup at once, and lies beneath it with a button that opens it again. */
abstract class PopupView<P extends unknown[] = []> extends ReserveView<P> {
  protected abstract openPopup(...params: P): void;

  protected override renderContent(...params: P): void {
    // The closure keeps the params of this rendering, so the button opens the popup again with the
    // same arguments as the first time.
    const open = () => this.openPopup(...params);
    const opener = html`
      <main class="page narrow">
        <button type="button" class="button outlined" @click=${open}>${this.getTitle(...params)}</button>
      </main>`;
    this.renderTemplate(opener, "content_wrapper");
    open();
  }
}

/**
 * The params are derived from openStoreFilter, so a change to its signature shows up as a type
 * error wherever this view is loaded with the old ones.
 */
export class BuyNowFilterView extends PopupView<Parameters<typeof openStoreFilter>> {
  override getTitle(): string {
    return "FILTER";
  }

  protected override openPopup(...params: Parameters<typeof openStoreFilter>): void {
    openStoreFilter(...params);
  }
}

export class BuyNowUnableToUploadView extends PopupView {
  override getTitle(): string {
    return "UNABLE TO UPLOAD?";
  }

  protected override openPopup(): void {
    // The popup gets the abort signal of this screen, so it can tell when the screen has ended.
    openUnableToUpload(this.life);
  }
}

export class TermsAndConditionsView extends PopupView {
  override getTitle(): string {
    return "Terms and Conditions";
  }

  protected override openPopup(): void {
    this.callTermsandConditions();
  }
}
