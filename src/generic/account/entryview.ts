/*
 * Gives the entry screens their common look: a card with logo, title and subtitle, around content
 * that each screen supplies. It also holds what their forms share, namely the guard against double
 * taps, the display of errors and the wording for the name field, which the build's settings can
 * change.
 */
import { html, nothing, type TemplateResult } from "lit-html";
import { corvane_dialog_show, type Text } from "../../core/dialogs";
import { replaceWrappers } from "../../core/dom/page";
import { capitalizeFirstLetter } from "../../core/markup/text";
import { showFormError } from "../../widgets/form/form";
import { oneTapAtATime } from "../../widgets/form/onetap";
import { platformView } from "../base/platformview";
import { EMAIL_EMPTY, SIGNIN_PLACEHOLDER_EMPTY } from "../config/messages";
import { settings } from "../config/settings";
import "./entry.css";

/** Base of the screens that lead into the app. They have no header. */
export abstract class EntryView<P extends unknown[] = []> extends platformView<P> {
  /**
   * Bound to the life of the view, and shared by all the actions of one screen.
   */
  protected readonly oneTap = oneTapAtATime(this.life);

  protected override renderHeader(): void {
    replaceWrappers();
  }

  protected renderCard(subtitle: Text, content: TemplateResult, title = welcome()): void {
    this.renderTemplate(entryPage(title, subtitle, content), "content_wrapper");
  }
}

/** Shows the error in the form's box, which also empties the password; on a screen without a form in a dialog. */
export function display_login_error(message: Text): void {
  // The box exists only where a form is on the screen, so its presence decides between box and
  // dialog.
  if (document.querySelector(".error-div")) showFormError(message);
  else corvane_dialog_show(message);
  const password = document.querySelector<HTMLInputElement>("#password");
  if (password) password.value = "";
}

export const nameLabel = () => settings.SIGNIN_PLACEHOLDER || "Email";
/**
 * With the placeholder "Roll" this gives "Roll field cannot be left empty"; without one, the
 * message speaks of the email. It is a function so that the settings are read when the message is
 * needed.
 */
export const nameEmpty = () =>
  settings.SIGNIN_PLACEHOLDER ? settings.SIGNIN_PLACEHOLDER + SIGNIN_PLACEHOLDER_EMPTY : EMAIL_EMPTY;

export const action = (label: string, run: () => void, kind = "") =>
  html`<button type="button" class="button ${kind}" @click=${run}>${label}</button>`;

const welcome = () => `Welcome to ${capitalizeFirstLetter(settings.PROJECT_TITLE)}`;

/**
 * Without a background colour in the settings the style attribute is left out altogether, so the
 * stylesheet decides.
 */
const entryPage = (title: string, subtitle: Text, content: TemplateResult) => html`
  <main class="entry_page ${settings.PROJECT_TITLE === "Mirrowen" ? "flat" : ""}"
    style=${settings.SIGNIN_BG_CLR ? `background: ${settings.SIGNIN_BG_CLR}` : nothing}>
    <section class="card">
      ${settings.SIGNIN_LOGO_PRESENT ? html`<img class="logo" src="../images/signin_logo.png" alt="" />` : nothing}
      <h1 id="welcome_text">${title}</h1>
      <p id="signin_text" class="soft">${subtitle}</p>
      ${content}
    </section>
  </main>`;
