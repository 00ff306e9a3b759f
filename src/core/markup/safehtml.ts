import DOMPurify, { type Config } from "dompurify";
import { html, type TemplateResult } from "lit-html";
import { unsafeHTML } from "lit-html/directives/unsafe-html.js";
import { PORTAL_SERVER_DOMAIN } from "../../config/addresses";
import { platform } from "../../native";
import { wholeFormulas } from "./cleanformulas";
import { formulas } from "./formulas";
import { sandboxFor } from "./sandbox";
import "./safehtml.css";

/** The sanitiser's own list of MathML lacks places left empty at a letter, line breaks, and older names of styles. */
const FORMULA = {
  ADD_TAGS: ["none"],
  ADD_ATTR: ["fontstyle", "fontweight", "linebreak"],
  // The source text that some formulas carry.
  ADD_FORBID_CONTENTS: ["annotation"],
} satisfies Config;

const CONTENT = {
  ...FORMULA,
  USE_PROFILES: { html: true, mathMl: true },
  FORBID_TAGS: ["button", "datalist", "dialog", "fieldset", "form", "input", "select", "style", "textarea"],
  // The app finds its own elements by their ids, a label would press them, and a popover lies above any box.
  // Old phones: nothing is lost, the attribute is only taken away.
  FORBID_ATTR: ["id", "name", "for", "popover"],
} satisfies Config;

const WITH_BUTTONS = {
  ...CONTENT,
  FORBID_TAGS: CONTENT.FORBID_TAGS.filter((tag) => tag !== "button" && tag !== "input"),
  FORBID_ATTR: CONTENT.FORBID_ATTR.filter((name) => name !== "id"),
} satisfies Config;

const POST_ATTRIBUTES = ["alt", "href", "src"];

const PROFILES = {
  /** Formatting within a line, and links. */
  text: {
    ALLOWED_TAGS: ["a", "b", "br", "em", "i", "p", "small", "span", "strong", "sub", "sup", "u"],
    ALLOWED_ATTR: ["href"],
  },
  /** What students write in forums and blogs: also pictures, lists, tables and formulas, but no styles. */
  post: {
    ...FORMULA,
    USE_PROFILES: { mathMl: true },
    ADD_TAGS: [
      ...FORMULA.ADD_TAGS,
      ...["a", "b", "br", "em", "i", "p", "s", "span", "strong", "sub", "sup", "u"],
      ...["blockquote", "div", "img", "li", "ol", "pre", "table", "tbody", "td", "th", "thead", "tr", "ul"],
    ],
    ADD_ATTR: [...FORMULA.ADD_ATTR, ...POST_ATTRIBUTES],
    FORBID_ATTR: ["id"],
    ALLOW_ARIA_ATTR: false,
    ALLOW_DATA_ATTR: false,
  },
  /** Portal pages: also pictures, media, tables, lists and formulas. */
  content: CONTENT,
  /** The information on a subject: also pages of other sites, in frames. */
  framed: { ...CONTENT, ADD_TAGS: [...FORMULA.ADD_TAGS, "iframe"] },
  /** The pass or fail text of a quiz: also buttons, under the ids that a report knows. */
  verdict: WITH_BUTTONS,
  /** A break in a lecture: also buttons, under the ids that lead back into the lecture. */
  panel: WITH_BUTTONS,
} satisfies Record<string, Config>;

/** The classes and ids that mean something in the portal's content. Any other might be one of the app's own. */
const KNOWN = new Map([
  ["class", ["multichoiceStack", "first_attempt_report", "review_attempt_report"]],
  [
    "id",
    [
      "get-certified-btn",
      "next-section-btn",
      "back-to-certified-btn",
      "Quenbo-practice-test-next",
      "continue-video",
      "replay-video",
      "begin-video",
    ],
  ],
]);

DOMPurify.addHook("uponSanitizeAttribute", (_, attribute) => {
  const known = KNOWN.get(attribute.attrName);
  if (!known) return;
  const kept = attribute.attrValue
    .split(/\s+/)
    .filter((name) => known.includes(name) || known.includes(name.toLowerCase()));
  attribute.attrValue = kept.join(" ");
  attribute.keepAttr = kept.length > 0;
});

/** The sanitiser allows an attribute everywhere, but what a formula needs would give a post's own text a style. */
DOMPurify.addHook("uponSanitizeAttribute", (element, attribute, { USE_PROFILES: profiles }) => {
  if (!profiles || profiles.html || element.namespaceURI?.endsWith("MathML")) return;
  attribute.keepAttr &&= POST_ATTRIBUTES.includes(attribute.attrName);
});

DOMPurify.addHook("afterSanitizeAttributes", (element) => {
  if (element.tagName !== "IFRAME") return;
  const address = element.getAttribute("src") ?? "";
  if (!/^https?:\/\//i.test(address)) element.removeAttribute("src");
  element.setAttribute("sandbox", sandboxFor(address));
});

DOMPurify.addHook("afterSanitizeAttributes", (element) => {
  const { style } = element as HTMLElement;
  // A window may leave a picture less than its width, and then the height follows. "auto" gives no width.
  if (element.tagName === "IMG" && isLength(style.width || element.getAttribute("width")))
    style.height = "auto";
  if (!style?.textIndent.startsWith("-")) return;
  // A label that hangs out of its paragraph needs room, which the class of an absent style sheet has given.
  const [margin, padding] = [style.marginLeft, style.paddingLeft].map((room) =>
    isLength(room) ? room : "0px",
  );
  style.paddingLeft = `max(${padding}, ${style.textIndent.slice(1)} - ${margin})`;
});

const isLength = (size: string | null) => /\d/.test(size ?? "");

/**
 * Markup from outside, reduced to what can do no harm; there is no other way for it into a template. Content keeps
 * its inline styles, and so comes in a box that it can't leave. Formulas are typeset as soon as they are drawn.
 */
export function safeHtml(markup: string, profile: keyof typeof PROFILES): TemplateResult {
  const safe = unsafeHTML(DOMPurify.sanitize(wholeFormulas(markup), PROFILES[profile]));
  return profile === "text" ? html`${safe}` : html`<div class="markup" ${formulas()}>${safe}</div>`;
}

/** A link without a handler of its own opens in the device's browser; it never takes the app's page away. */
export function openLinkOutside(event: Event): void {
  const url = event.target instanceof Element && event.target.closest("[href]")?.getAttribute("href");
  if (typeof url !== "string" || event.defaultPrevented) return;
  event.preventDefault();
  const address = url && fullAddress(url);
  if (address) platform.openBrowser(address);
}

document.addEventListener("click", openLinkOutside);

function fullAddress(url: string): string | undefined {
  try {
    return new URL(url, PORTAL_SERVER_DOMAIN).href;
  } catch {
    return undefined;
  }
}
