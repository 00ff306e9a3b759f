import { html } from "lit-html";
import { type IconName, icon } from "./icons";

/** In the place of what isn't there: a sign, a sentence and, if there is one, a way on. */
export const notice = (sign: IconName, text: string, action?: [label: string, run: () => void]) => html`
  <section class="notice">
    ${icon(sign)}
    <p>${text}</p>
    ${action && html`<button type="button" class="button" @click=${action[1]}>${action[0]}</button>`}
  </section>`;

export const notLoaded = (reason: string, retry: () => void) =>
  notice("offline", reason, ["Try again", retry]);
