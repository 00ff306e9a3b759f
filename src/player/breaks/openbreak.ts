import type { TemplateResult } from "lit-html";
import { ERROR_MESSAGE } from "../../config/messages";
import { CONTROLLER } from "../../core/controller";
import { closeLayer, layersAbove, openLayer } from "../../core/dialogs";
import { showProgress } from "../../core/life/progress";
import type { ScreenKey, ScreenParams } from "../../core/tables";
import type { View } from "../../core/view";
import { platform } from "../../native";
import { failsWithin } from "../../native/guard";

/**
 * The dialog of a break, and the screens that live in it. Whatever closes its layer ends them, makes the screen
 * beneath the active one again, and is told to `onClose`.
 */
export class OpenBreak {
  readonly element: HTMLElement;
  readonly #screens: View[] = [];
  readonly #life = new AbortController();
  #onClose: (() => void) | undefined;

  constructor(id: string, label: string, content: TemplateResult, onClose: () => void) {
    const { activeView, activeViewName } = CONTROLLER;
    this.#onClose = onClose;
    this.element = openLayer({ id, class: "break_dialog", "aria-label": label }, content);
    this.element.addEventListener("dialogclose", () => {
      this.#life.abort();
      for (const screen of this.#screens) screen.end();
      Object.assign(CONTROLLER, { activeView, activeViewName });
      this.#onClose?.();
    });
  }

  get life(): AbortSignal {
    return this.#life.signal;
  }

  get isOpen(): boolean {
    return this.element.isConnected;
  }

  /** Where a break has no close button, the back key doesn't close it either. */
  get isClosable(): boolean {
    return this.element.querySelector("#close_break:not([hidden])") !== null;
  }

  hideCloseButton(): void {
    this.element.querySelector("#close_break")?.setAttribute("hidden", "");
  }

  /** Does without `loadView`: a screen that comes too late, or fails, would take the lecture's place. */
  show<K extends ScreenKey>(key: K, ...params: ScreenParams<K>): void {
    const loading = showProgress("Loading...", this.life);
    const draw = (screen: View) => {
      using _loading = loading;
      if (!this.isOpen) return;
      this.#screens.push(screen);
      if (failsWithin(() => screen.render(...params))) this.fail();
      if (this.isOpen) Object.assign(CONTROLLER, { activeView: screen, activeViewName: key });
    };
    CONTROLLER.loadChildView(key, draw, () => this.fail());
  }

  fail(reason = ERROR_MESSAGE): void {
    if (!this.isOpen) return;
    this.close();
    platform.showMessage(reason);
  }

  /** Closes the break of a lecture that has gone, to which there is nothing to give back. */
  abandon(): void {
    this.#onClose = undefined;
    this.close();
  }

  close(): void {
    for (const layer of [...layersAbove(this.element), this.element]) closeLayer(layer);
  }
}
