/*
 * Builds the markup that breaks add to a lecture: the buttons on the player and the contents of
 * the two kinds of dialog. The callers pass in what a click does. Other modules find the parts by
 * id and class, so a renamed `close_break` or `breaks_inner_wrapper` breaks them.
 */
import { html } from "lit-html";
import { icon, iconButton } from "../../core/markup/icons";
import { safeHtml } from "../../core/markup/safehtml";
import "./breaks.css";

/** The player reveals the one that is due. */
export const breakbuttons = (open: () => void) => html`
  <button type="button" class="button accent break_button question-break-button" hidden @click=${open}>
    ${icon("help")}Question
  </button>
  <button type="button" class="button accent break_button quiz-break-button" hidden @click=${open}>
    ${icon("test")}Quiz
  </button>`;

/** Question screens and quizzes draw into its body; a quiz's report reveals "Continue". */
export const quizbreak = (title: string, close: () => void) => html`
  <header id="close_break_outer_wrapper" class="bar">
    <h1 id="break_quiz_title">${title}</h1>
    <button type="button" id="continue_to_video" class="button" hidden>Continue</button>
    ${iconButton("close_break", "close", "Close", close)}
  </header>
  <div id="breaks_inner_wrapper" class="break_body"></div>
  <div id="footer_wrapper"></div>`;

/**
 * The markup comes from the break's record, hence `safeHtml`. One listener on the body hears the
 * clicks on whatever the panel holds.
 */
export const htmlbreak = (markup: string, act: (event: Event) => void, close: () => void) => html`
  <header class="bar">${iconButton("close_break", "close", "Close", close)}</header>
  <div id="breaks_inner_wrapper" class="break_body break_panel" @click=${act}>${safeHtml(markup, "panel")}</div>`;
