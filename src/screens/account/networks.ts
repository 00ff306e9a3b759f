/*
 * Draws one button for each network; a tap first tells the caller, then stores the network as
 * "loginsource", and only then starts the native sign-in.
 */
import { html } from "lit-html";
import { icon } from "../../core/markup/icons";
import { platform } from "../../native";

/**
 * The first name serves as icon, stored value and native argument; the second is shown and passed
 * to onTap.
 */
const NETWORKS = [
  ["facebook", "Facebook"],
  ["google", "Google"],
] as const;

/** The buttons of the social networks. The native part answers through `onSocialLoginSuccess`. */
export const networks = (onTap?: (name: string) => void) => html`
  <div class="networks">
    ${NETWORKS.map(([network, name]) => {
      const signIn = () => {
        onTap?.(name);
        platform.setPreference("loginsource", network);
        platform.loginToSocialNetwork(network);
      };
      return html`<button type="button" class="button outlined" @click=${signIn}>${icon(network)}${name}</button>`;
    })}
  </div>`;
