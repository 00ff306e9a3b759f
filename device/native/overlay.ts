/*
 * Draws progress, splash, choice dialog and toasts in a shadow root laid over the page. Each
 * change goes into the shelf or a field first, then #draw renders everything from that state.
 * Progress and splash live in the shelf, so a new instance given the same stored state shows them
 * again; toasts and the choice live in fields and end with the instance.
 */
import { html, nothing, render } from "lit-html";
import type { Shelf } from "./shelf";

/**
 * The reset on the host stops inherited page styles; toasts let taps through to the page and lie
 * one layer above the covers.
 */
const style = `
  :host { all: initial; font: 15px/1.4 system-ui, sans-serif; }
  .cover { position: fixed; inset: 0; z-index: 2147483646; display: grid; place-items: center; background: #0006; }
  .splash { background: #fff; }
  .box { display: grid; gap: 8px; min-width: 160px; padding: 20px; border-radius: 8px; background: #fff; color: #222;
    text-align: center; }
  .wheel { justify-self: center; width: 28px; height: 28px; border: 3px solid #ccc; border-top-color: #555;
    border-radius: 50%; animation: turn 1s linear infinite; }
  @keyframes turn { to { transform: rotate(1turn); } }
  button { min-height: 44px; border: 0; border-radius: 6px; background: #eee; font: inherit; }
  .toasts { position: fixed; inset: auto 0 72px; z-index: 2147483647; display: grid; justify-items: center; gap: 6px;
    pointer-events: none; }
  .toasts div { max-width: 80%; padding: 8px 16px; border-radius: 20px; background: #333d; color: #fff; }
`;

interface Choice {
  title: string;
  options: Record<string, () => void>;
}

/** What the native part draws above the page. The progress indicator and the splash outlive a reload. */
export class Overlay {
  readonly #host = document.createElement("native-overlay");
  readonly #root = this.#host.attachShadow({ mode: "open" });
  #toasts: string[] = [];
  #choice?: Choice;

  constructor(private readonly state: Shelf) {
    // The page hears of no tap on it.
    this.#host.addEventListener("click", (event) => event.stopPropagation());
    const attach = () => document.documentElement.append(this.#host);
    // Put in from outside, the device is there before the page.
    if (document.documentElement) attach();
    else document.addEventListener("readystatechange", attach, { once: true });
    this.#draw();
  }

  /** Without a text the indicator goes. */
  progress(text?: string) {
    this.#keep("progress", text);
  }

  splash(text?: string) {
    this.#keep("splash", text);
  }

  splashText(text: string) {
    // Changes the text only; it must not bring up a splash that isn't showing.
    if (this.state.has("splash")) this.splash(text);
  }

  toast(text: string) {
    this.#toasts = [...this.#toasts, text];
    this.#draw();
    setTimeout(() => {
      // Toasts wait equally long, so the oldest, at the front, goes first.
      this.#toasts = this.#toasts.slice(1);
      this.#draw();
    }, 2500);
  }

  choose(title: string, options: Record<string, () => void>) {
    this.#choice = { title, options };
    this.#draw();
  }

  /**
   * Leaves progress and splash standing, since they are kept in the shelf.
   */
  clear() {
    this.#toasts = [];
    this.#choice = undefined;
    this.#draw();
  }

  #keep(name: "progress" | "splash", text?: string) {
    // An absent text removes the entry, whereas an empty one keeps the cover up without words.
    if (text === undefined) this.state.delete(name);
    else this.state.set(name, text);
    this.#draw();
  }

  #draw() {
    // Progress is rendered after the splash at the same z-index, so it lies on top when both are
    // up.
    const cover = (name: "progress" | "splash") =>
      this.state.has(name)
        ? html`<div class="cover ${name}" role="status">
            <div class="box"><div class="wheel"></div>${this.state.get(name)}</div>
          </div>`
        : nothing;
    // The dialog closes before its action runs, so an action that calls choose again keeps its new
    // dialog.
    const pick = (choose: () => void) => {
      this.#choice = undefined;
      this.#draw();
      choose();
    };
    render(
      html`<style>${style}</style>
        ${cover("splash")} ${cover("progress")}
        ${
          this.#choice &&
          html`<div class="cover"><div class="box" role="dialog" aria-label=${this.#choice.title}>${this.#choice.title}
            ${Object.entries(this.#choice.options).map(
              ([label, choose]) => html`<button @click=${() => pick(choose)}>${label}</button>`,
            )}
          </div></div>`
        }
        <div class="toasts" role="status">${this.#toasts.map((text) => html`<div>${text}</div>`)}</div>`,
      this.#root,
    );
  }
}
