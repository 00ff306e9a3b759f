import { html, type TemplateResult } from "lit-html";
import { wholeFormulas } from "../../core/markup/cleanformulas";
import { safeHtml } from "../../core/markup/safehtml";
import { escapeMarkup, WEB_ADDRESS } from "../../core/markup/text";
import { openWebAddress, withScheme } from "../weblinks";
import "./posts.css";

/**
 * What opens a post's first link: a tap anywhere on it, one on "Click here" in an expert's answer, or nothing.
 * With "each", every link opens its own address.
 */
export type Links = "anywhere" | "answer" | "none" | "each";

/** What somebody has written, made harmless. */
export function postBody(markup: string, links: Links): TemplateResult {
  const tap = (event: Event) => {
    event.preventDefault();
    const tapped = (event.target as Element).closest("a");
    if (links === "none" || (links !== "anywhere" && !tapped)) return;
    event.stopPropagation();
    const link = links === "each" ? tapped : (event.currentTarget as Element).querySelector("a");
    const address = link?.getAttribute("href");
    if (address) openWebAddress(withScheme(address));
  };
  return html`<div class="post_body links_${links}" @click=${tap}>${safeHtml(prepared(markup, links), "post")}</div>`;
}

/** Tags, and the elements made of them. No real post comes near, and many more within each other take minutes. */
const MOST_TAGS = 8000;

/**
 * The browser opens such formatting again in each further paragraph, until its end. The same one it opens three times at
 * most, but attributes, which a post loses anyway, would make endless different ones.
 */
const FORMATTING = /<(b|big|code|em|font|i|nobr|s|small|strike|strong|tt|u)[\s/][^>]*>?/gi;

/** Elements within formulas. A cheap phone takes a quarter of a minute to typeset as many. */
const MOST_PARTS = 2000;

/** Attributes of one element. The sanitiser takes the longer for each, the more there are. */
const MOST_ATTRIBUTES = 100;

/** A document that runs and loads nothing. Of a post with endless tags, attributes or formulas it has only the words. */
function parse(markup: string): Document {
  if ((markup.match(/<\/?[a-z]/gi)?.length ?? 0) > MOST_TAGS) return parse(wordsOf(markup));
  const sound = wholeFormulas(markup)
    .replace(/<[^<>]*>/g, withoutHandlers)
    .replace(FORMATTING, "<$1>");
  const page = new DOMParser().parseFromString(sound, "text/html");
  const elements = Array.from(page.querySelectorAll("*"));
  const isEndless =
    elements.length > MOST_TAGS ||
    page.querySelectorAll("math *").length > MOST_PARTS ||
    elements.some(({ attributes }) => attributes.length > MOST_ATTRIBUTES);
  return isEndless ? parse(wordsOf(markup)) : page;
}

const wordsOf = (markup: string) => markup.replace(/<[^<>]*>?/g, "");

/** The app's policy forbids them, and reports each one even in a document that would never run it. */
const withoutHandlers = (tag: string) => tag.replace(/([\s"'/])on\w+(?=\s*=)/gi, "$1data-off");

/** The sanitiser has the last word. */
function prepared(markup: string, links: Links): string {
  const { body } = parse(markup);
  if (links !== "each" && !body.querySelector("a, img")) linkAddresses(body);
  for (const picture of body.querySelectorAll("img")) picture.alt ||= "Attached picture";
  for (const link of links === "answer" ? body.querySelectorAll("a:not(math *)") : []) {
    link.textContent = "Click here";
    link.after(" to view answer");
  }
  return body.innerHTML;
}

function linkAddresses(parent: Node): void {
  for (const node of Array.from(parent.childNodes)) {
    if (node instanceof Text) node.replaceWith(...node.data.split(WEB_ADDRESS).map(linkOddPart));
    else if (node.nodeName !== "math") linkAddresses(node);
  }
}

function linkOddPart(part: string, place: number): string | Node {
  if (place % 2 === 0) return part;
  const link = document.createElement("a");
  link.setAttribute("href", part);
  link.textContent = part;
  return link;
}

/** A post as a list shows it: with pictures or links only its words, and without words the pictures' addresses. */
export function questionTitle(markup: string): string {
  const { body } = parse(markup);
  const pictures = body.querySelectorAll("img");
  if (!pictures.length && !body.querySelector("a")) return markup;
  for (const unseen of body.querySelectorAll("script, style")) unseen.remove();
  const words = body.textContent?.trim();
  if (words) return escapeMarkup(words.replaceAll('"', "'"));
  for (const picture of pictures) picture.replaceWith(picture.getAttribute("src") ?? "");
  return body.innerHTML;
}
