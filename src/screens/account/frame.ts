import { html, type TemplateResult } from "lit-html";
import { icon } from "../../core/markup/icons";
import { handleBackClick } from "../../shell/frame/back/back";

interface Frame {
  title?: string;
  /** The card; without it the page only says which app this is. */
  content?: TemplateResult;
  /** What stands below the card. */
  foot?: TemplateResult;
  hasBack?: boolean;
  /** The card holds little more than a sentence. */
  isShort?: boolean;
}

/** The page of the screens that lead into the app: back arrow, logo, and a card. */
export const signinPage = ({ title, content, foot, hasBack = true, isShort }: Frame) => html`
  <main class="signin_page ${isShort ? "short" : ""}">
    ${hasBack ? backArrow : ""}
    <img class="logo" src="../images/dorvik-logo-new.png" alt="Dorvik" width="72" height="72" />
    ${content && html`<section class="card">${title && html`<h1>${title}</h1>`} ${content}</section>`}
    ${foot}
  </main>`;

const backArrow = html`
  <button type="button" class="icon_button signin_back" aria-label="Back" @click=${handleBackClick}>
    ${icon("back")}
  </button>`;

/** The way to an account, below the ways of signing in. */
export const registerFoot = (register: () => void) => html`
  <p class="foot soft">Don’t have an account?</p>
  <button type="button" class="button outlined" @click=${register}>REGISTER</button>`;
