import { html } from "lit-html";
import { platform } from "../../native";
import { type IconName, icon } from "./icons";

const FAILURES = new Set<IconName>(["offline", "warning"]);

/** Takes the place of what isn't there: a sign, a sentence and, if there is one, a way on. */
export const notice = (sign: IconName, text: string, action?: [label: string, run: () => void]) => html`
  <section class="notice ${FAILURES.has(sign) ? "failure" : ""}">
    ${icon(sign)}
    <p>${text}</p>
    ${action && html`<button type="button" class="button" @click=${action[1]}>${action[0]}</button>`}
  </section>`;

export const notLoaded = (reason: string, retry: () => void) =>
  notice(platform.getNetworkState() ? "warning" : "offline", reason, ["Try again", retry]);
