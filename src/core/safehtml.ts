import DOMPurify, { type Config } from "dompurify";
import type { DirectiveResult } from "lit-html/directive.js";
import { unsafeHTML } from "lit-html/directives/unsafe-html.js";
import { PORTAL_SERVER_DOMAIN } from "../config/addresses";
import { platform } from "../native";
import "./safehtml.css";

const PROFILES = {
  /** Formatting within a line, and links. */
  text: {
    ALLOWED_TAGS: ["a", "b", "br", "em", "i", "p", "small", "span", "strong", "sub", "sup", "u"],
    ALLOWED_ATTR: ["href"],
  },
  /** Portal pages: also pictures, media, tables, lists and formulas. */
  content: {
    USE_PROFILES: { html: true, mathMl: true },
    FORBID_TAGS: ["button", "datalist", "dialog", "fieldset", "form", "input", "select", "style", "textarea"],
    // The app finds its own elements by their ids.
    FORBID_ATTR: ["id", "name"],
    // The source text that some formulas carry.
    ADD_FORBID_CONTENTS: ["annotation"],
  },
} satisfies Record<string, Config>;

/**
 * Markup from outside, reduced to what can do no harm; there is no other way for it into a template. The element
 * around portal content has the class "markup".
 */
export function safeHtml(markup: string, profile: keyof typeof PROFILES): DirectiveResult {
  return unsafeHTML(DOMPurify.sanitize(markup, PROFILES[profile]));
}

// A link without a handler of its own opens in the device's browser; it never takes the app's page away.
document.addEventListener("click", (event) => {
  const url = event.target instanceof Element && event.target.closest("a")?.getAttribute("href");
  if (!url || event.defaultPrevented) return;
  event.preventDefault();
  platform.openBrowser(new URL(url, PORTAL_SERVER_DOMAIN).href);
});
