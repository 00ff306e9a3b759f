/*
 * Markup for the page on which a shared video opens: a loader for the wait, a notice for when it
 * cannot go on, and a card with poster, title and actions. The last is drawn from one object that
 * carries both the texts and the callbacks, and its login flag decides which of two action blocks
 * goes under the card. Nothing here fetches or stores data.
 */
import { html } from "lit-html";
import { icon } from "../../core/markup/icons";
import { notice } from "../../core/markup/notice";
import { reloadStartPage } from "../../core/startpage";
import { posterButton } from "../../widgets/controls/poster";

export const logo = html`<img class="share_logo" src="../images/dorvik-logo-new.png" alt="Dorvik" width="36" height="36" />`;

export const loader = html`
  <main class="page narrow video_share" role="progressbar" aria-label="Loading"><div class="coming"></div></main>`;

/**
 * Built once, when the module loads, and drawn again at each stop; the arrow function holds the
 * reload back until the button is pressed.
 */
export const stopped = notice("warning", "The shared video could not be opened.", [
  "Continue",
  () => reloadStartPage(),
]);

interface Landing {
  resourceTitle: string;
  /**
   * An empty string stands for an unknown length, and then neither clock nor text is drawn.
   */
  resourceDuration: string;
  poster: string;
  isLoggedInUser: boolean;
  play(): void;
  buy(): void;
  signUp(): void;
  logIn(): void;
}

export const videoshare = (data: Landing) => html`
  <main class="page narrow video_share">
    <article class="card">
      ${posterButton(data.resourceTitle, data.poster, data.play)}
      <h2 class="resource_title">${data.resourceTitle}</h2>
      <p class="soft">
        ${data.resourceDuration && html`<span>${icon("clock")}${data.resourceDuration}</span>`}
        <span class="resource_viewed_count"></span>
      </p>
    </article>
    <section id="videoshare_actions">${data.isLoggedInUser ? offer(data) : invitation(data)}</section>
  </main>`;

const offer = ({ buy }: Landing) => html`
  <p>You are not registered to this class. Buy the course to access all videos.</p>
  <button type="button" id="videoshare_buynow" class="button accent" @click=${buy}>Buy Now</button>`;

const invitation = ({ signUp, logIn }: Landing) => html`
  <p>Sign up to watch more lectures and take tests.</p>
  <button type="button" id="videoshare_signup" class="button accent" @click=${signUp}>Sign-up</button>
  <button type="button" id="videoshare_login" class="button outlined" @click=${logIn}>Login</button>`;
