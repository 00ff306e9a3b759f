import type { TemplateResult } from "lit-html";
import { corvane_dialog_show } from "./dialogs";
import { drawTemplate } from "./markup/templates";

/**
 * Base of every screen. What a screen starts through `after`, `every`, `listen` and `reply` ends with it:
 * once another screen has taken over, none of it runs any more.
 */
export class View {
  readonly #life = new AbortController();
  /** Whether the student has opened nothing yet, so that the page may begin anew. */
  readonly isBeginning: boolean = false;

  /** What goes on drawing afterwards gives a promise. Once that fails, so has the screen. */
  render(..._params: unknown[]): void | Promise<void> {
    corvane_dialog_show("This method needs to be overridden with your own implementation");
  }

  onBack(): void {
    corvane_dialog_show("You need override this method");
  }

  /** True while this screen lives inside the one before it, which then stays alive beneath it. */
  get staysWithin(): boolean {
    return false;
  }

  /** Ends when another screen takes over. */
  get life(): AbortSignal {
    return this.#life.signal;
  }

  end(): void {
    this.#life.abort();
  }

  /** Draws into the page element of that id; an element that is not in the page receives nothing. */
  protected renderTemplate(template: TemplateResult, target: string | Element, replace = true): void {
    const element = typeof target === "string" ? document.getElementById(target) : target;
    if (element) drawTemplate(template, element, replace);
  }

  /** Runs once after that many milliseconds; the result cancels it. */
  protected after(milliseconds: number, run: () => void): () => void {
    const timer = setTimeout(this.reply(run), milliseconds);
    return this.#untilEnd(() => clearTimeout(timer));
  }

  /** Runs again and again; the result stops it. */
  protected every(milliseconds: number, run: () => void): () => void {
    const timer = setInterval(this.reply(run), milliseconds);
    return this.#untilEnd(() => clearInterval(timer));
  }

  protected listen<K extends keyof WindowEventMap>(
    target: Window,
    type: K,
    run: (event: WindowEventMap[K]) => void,
  ): void;
  protected listen(target: EventTarget, type: string, run: (event: Event) => void): void;
  protected listen(target: EventTarget, type: string, run: (event: never) => void): void {
    target.addEventListener(type, run as EventListener, { signal: this.life });
  }

  /** The function as long as this screen lives; afterwards a late answer does nothing. */
  protected reply<A extends unknown[]>(run: (...answer: A) => void): (...answer: A) => void {
    return (...answer) => {
      if (!this.life.aborted) run(...answer);
    };
  }

  #untilEnd(stop: () => void): () => void {
    this.life.addEventListener("abort", stop, { once: true });
    return stop;
  }
}
