/*
 * Builds the about page as a single template from what is stored at the moment of the call.
 * Products and their expiry come from the account, the student's name from the session and the
 * version from the platform, so a later change shows only when the function is called again.
 */
import { html, type TemplateResult } from "lit-html";
import { icon } from "../../core/markup/icons";
import { client, platform } from "../../native";
import { storedProducts } from "../../services/account/products";
import { OBJECT_USER_NAME } from "../../session/session";
import { getProductExpiry } from "./user";
import "./about.css";

/** Who makes the app, what the student has bought, and the versions. Needs the "Settings" service. */
export function infolist(introduction: TemplateResult, platformVersion?: string) {
  const products = storedProducts();
  // Products without a type are left out. If none remain the title is "", and its paragraph below
  // is not drawn.
  const productTitle = products
    .filter(({ type }) => type)
    .map(({ title }) => title)
    .join(" , ");
  // This is "" when no course carries an expiry, which drops the "valid upto" line.
  const valid_upto = getProductExpiry();
  const appver = platform.getApplicationVersionName();
  return html`
    <main class="page narrow about">
      <button type="button" id="info-button" class="button outlined" @click=${() => client.showSystemSettings()}>
        ${icon("settings")}System Settings
      </button>
      <section class="card">
        ${introduction}
        <p class="maker soft">Powered by <img src="../images/corvane-logo.png" alt="Corvane" width="113" height="24" /></p>
      </section>
      <section class="card">
        ${productTitle && html`<p>The product(s) user registered to ${productTitle}.</p>`}
        <p>Product(s) registered to ${OBJECT_USER_NAME}</p>
        ${valid_upto && html`<p>The product(s) valid upto ${valid_upto}.</p>`}
        <p class="soft">Platform Version ${platformVersion ?? appver}<br />Application Version ${appver}</p>
      </section>
    </main>`;
}
