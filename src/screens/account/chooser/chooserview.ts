/*
 * Draws a list of entries as buttons and turns a tap into a choice. The tapped row is first drawn
 * again as selected, and after a short wait the subclass's choose runs. Subclasses call
 * renderChoices from their own rendering and supply choose; they need no guard of their own
 * against double taps.
 */
import { html, nothing } from "lit-html";
import { settings } from "../../../config/settings";
import { icon } from "../../../core/markup/icons";
import type { HeaderOptions } from "../../../shell/frame/header";
import { PlainView } from "../plainview";
import type { ClassEntry } from "./classentries";
import "./chooser.css";

/** Base of the lists from which a student picks a class or a group. */
export abstract class ChooserView extends PlainView {
  /**
   * Kept on the view and not in the tap handler, because each drawing makes a new handler and all
   * of them must see the same lock.
   */
  #isChoosing = false;

  /** Follows a tap, once its mark has shown. */
  protected abstract choose(nid: string): unknown;

  protected override getHeader(): HeaderOptions {
    return { search: false, rightMenu: { notes: false } };
  }

  protected renderChoices(entries: ClassEntry[], selected = ""): void {
    const tap = (nid: string) => {
      if (this.#isChoosing) return;
      this.#isChoosing = true;
      this.renderChoices(entries, nid);
      // The wait lets the mark show before the screen changes. The lock is held until the promise
      // of choose settles, so a slow switch can't be started twice.
      this.after(200, async () => {
        await this.choose(nid);
        this.#isChoosing = false;
      });
    };
    this.renderTemplate(chooseclass(entries, selected, tap), "content_wrapper");
  }
}

/**
 * Rows count from 0, so the first is "even". The id is the entry's nid, which for a merged pair
 * holds a comma, like "226489,233758".
 */
const chooseclass = (entries: ClassEntry[], selected: string, tap: (nid: string) => void) => html`
  <main class="page narrow chooser ${settings.APP_ORIENTATION === "Landscape" ? "landscape" : ""}">
    <div id="choose_class_list_wrapper" class="list">
      ${entries.map(({ nid, title }, place) => {
        const isSelected = nid === selected;
        return html`
          <button type="button" id=${nid} aria-pressed=${isSelected} @click=${() => tap(nid)}
            class="row choose_class_classes ${place % 2 ? "odd" : "even"} ${isSelected ? "Choose_class_selected" : ""}">
            ${title} ${isSelected ? icon("check") : nothing}
          </button>`;
      })}
    </div>
    ${entries.length ? nothing : html`<p class="notice">${icon("info")}There is nothing to choose from right now.</p>`}
  </main>`;
