/*
 * Draws the bar above a quiz and the row of buttons below it, and hands most taps on to the
 * callbacks in `Actions`. The constructor draws the header once, with the palette and instructions
 * buttons hidden; later calls toggle those two and fill in the title. The footer is one `nav`
 * element that `showControls` renders and attaches, and that `hideControls` takes off the page.
 * The last `Controls` are remembered, so that the footer can be redrawn with one field changed.
 */
import { html, nothing, render } from "lit-html";
import { replaceWrappers } from "../../../core/dom/page";
import { icon, iconButton } from "../../../core/markup/icons";
import { drawTemplate } from "../../../core/markup/templates";
import { handleBackClick } from "../../../shell/frame/back/back";
import { isQuizBreak } from "../../place/area";
import { quizFooter, resultArea } from "../../report/page";
import "../../questions/frame/controls.css";

type Actions = Record<"next" | "back" | "end" | "palette" | "info" | "clear" | "showAnswer", () => void>;

/** What header and footer offer beside Next while a question is on screen. */
export interface Controls {
  previous: "offered" | "greyed" | "hidden";
  palette?: false;
  clear?: boolean;
  showAnswer?: boolean;
}

/** The header above a quiz and the buttons below it. In a break the dialog brings the places for both. */
export class QuizFrame {
  readonly #isInBreak = isQuizBreak();
  /**
   * Null when the page has no such element; the calls that change the header then do nothing.
   */
  readonly #header: HTMLElement | null = null;
  readonly #footer = document.createElement("nav");
  /**
   * Undefined while the footer is hidden, which is how `offerAnswer` knows that there is nothing
   * to redraw.
   */
  #controls: Controls | undefined;

  constructor(
    isEmbedded: boolean,
    readonly actions: Actions,
  ) {
    if (!isEmbedded) replaceWrappers();
    resultArea();
    // The quiz's own buttons have a place below the title of the content that it is embedded in.
    this.#header = document.getElementById(isEmbedded ? "resource_quiz_menu_button" : "header_wrapper");
    if (this.#header) drawTemplate((isEmbedded ? quiz_buttons : quiz_header)(actions), this.#header);
    this.#footer.className = "quiz_controls";
    this.#footer.setAttribute("aria-label", "Questions");
    this.hideControls();
    this.offerInfo(false);
  }

  setTitle(title: string): void {
    // `quiz_buttons` on its own draws no `.title_text`, so the lookup may find nothing when the
    // quiz is embedded.
    this.#header?.querySelector(".title_text")?.replaceChildren(title);
  }

  showControls(controls: Controls): void {
    this.#controls = controls;
    // Leaving out `palette` means that the button is shown; it takes an explicit `false` to hide
    // it.
    this.#showInHeader(".quiz_menu_button", controls.palette ?? true);
    render(quiz_footer(controls, this.#isInBreak, this.actions), this.#footer);
    // A footer that is still on the page has just been updated in place. It needs attaching the
    // first time and after `hideControls`, and then replaces whatever its place held.
    if (!this.#footer.isConnected) quizFooter()?.replaceChildren(this.#footer);
  }

  hideControls(): void {
    this.#controls = undefined;
    this.#showInHeader(".quiz_menu_button", false);
    this.#footer.remove();
  }

  offerAnswer(showAnswer: boolean): void {
    if (this.#controls) this.showControls({ ...this.#controls, showAnswer });
  }

  offerInfo(isOffered: boolean): void {
    this.#showInHeader(".gameinfo_wrapper", isOffered);
  }

  #showInHeader(selector: string, isShown: boolean): void {
    this.#header?.querySelector(selector)?.toggleAttribute("hidden", !isShown);
  }
}

const quiz_header = (actions: Actions) => html`
  <header class="bar">
    ${iconButton("quiz_leave", "back", "Back", handleBackClick)}
    <h1 class="title_text"></h1>
    ${quiz_buttons(actions)}
  </header>`;

const quiz_buttons = ({ palette, info }: Actions) => html`
  ${iconButton("gameinfo_wrapper", "info", "Instructions", info, { className: "gameinfo_wrapper" })}
  ${iconButton("quiz_menu", "grid", "All questions", palette, { className: "quiz_header_menu quiz_menu_button" })}`;

const sideButton = (name: string, label: string, run: () => void) =>
  html`<button type="button" id=${name} class="button outlined ${name}" @click=${run}>${label}</button>`;

/**
 * A greyed Previous keeps its place but can't be pressed, while a hidden one is gone. End appears
 * in a break alone.
 */
const quiz_footer = ({ previous, clear, showAnswer }: Controls, hasEnd: boolean, actions: Actions) => html`
  <button type="button" id="flipQuestionback" class="icon_button quiz_back" aria-label="Previous"
    ?hidden=${previous === "hidden"} ?disabled=${previous === "greyed"} @click=${actions.back}>${icon("back")}</button>
  ${hasEnd ? sideButton("flipQuestion_endquiz", "End", actions.end) : nothing}
  ${clear ? sideButton("flipQuestion_clearresponse", "Clear Response", actions.clear) : nothing}
  ${showAnswer ? sideButton("flipQuestion_showanswer", "Show Answer", actions.showAnswer) : nothing}
  <button type="button" id="flipQuestion" class="button quiz_next" @click=${actions.next}>Next</button>`;
