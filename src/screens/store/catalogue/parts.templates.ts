/*
 * Holds the templates that the catalogue's lists and detail pages share, from pictures and
 * headings to counts, text sections and the cart bar. They keep no state: each turns its arguments
 * into markup and mostly leaves out what is empty, so callers can pass a product's fields without
 * checking them first. productInfo builds on section, and counts relies on the labels to choose
 * what it shows.
 */
import { html, nothing, type TemplateResult } from "lit-html";
import { type IconName, icon } from "../../../core/markup/icons";
import { safeHtml } from "../../../core/markup/safehtml";
import type { Offer, StoreProduct } from "../../../services/store/records";
import { foldable } from "../../../widgets/controls/foldable";
import { type Counted, countOf, pictureOf } from "./product";
import { versionPicture } from "./versions";

/** The subjects that have a picture, by their titles in lower case without blanks. */
const SUBJECT_PICTURES = [
  "physics",
  "chemistry",
  "mathematics",
  "botany",
  "zoology",
  "biology",
  "learnmore",
  "quickrecap",
];

/**
 * "Quick Recap" becomes "quickrecap", which is in the list and gives bnquickrecap.png. A title
 * outside the list gets no image element, so no request is made for a file that may not exist.
 */
export function subjectPicture(title: string) {
  const name = title.toLowerCase().replaceAll(" ", "");
  return SUBJECT_PICTURES.includes(name)
    ? html`<img class="subject_picture" src="../images/bn${name}.png" alt="" />`
    : nothing;
}

/** The frame stays, in its colour, where the picture is missing or doesn't come. */
export function productPicture(product: StoreProduct, className: "thumbnail" | "bn_banner") {
  // An empty address leaves the frame without an image, and the error handler hides only the
  // image, not the frame around it.
  const src = pictureOf(product);
  const hide = ({ target }: Event) => (target as Element).classList.add("hidden");
  return html`<div class=${className}>${src && html`<img src=${src} alt="" @error=${hide} />`}</div>`;
}

/**
 * An empty validity is returned as it is, so callers can place this line without a condition.
 */
export const validLine = (validity: string) => validity && html`<p class="soft">Valid Upto : ${validity}</p>`;

export const productHeading = ({ title, subject }: StoreProduct, validity: string) => html`
  <div>
    <h2>${title}</h2>
    ${subject && html`<p class="soft">Subject: ${subject}</p>`}
    ${validLine(validity)}
  </div>`;

/**
 * The keys that are present decide which counts appear, and their order is the order on the
 * screen.
 */
export type CountLabels = Partial<Record<Counted, string>>;

export const COURSE_COUNTS: CountLabels = {
  videos: "VIDEOS",
  ebooks: "E BOOKS",
  practice: "ASSIGNMENTS",
  exams: "EXAMS",
};

const COUNT_ICONS: Record<Counted, IconName> = {
  videos: "play",
  ebooks: "book",
  practice: "edit",
  exams: "test",
};

/**
 * An empty count drops its item, but "0" is a non-empty string and is shown.
 */
export const counts = (product: StoreProduct, labels: CountLabels) => html`
  <ul class="product_counts">
    ${(Object.keys(labels) as Counted[]).map((what) => {
      const count = countOf(product, what);
      return (
        count &&
        html`<li>${icon(COUNT_ICONS[what])}<strong>${count}</strong> <small>${labels[what]}</small></li>`
      );
    })}
  </ul>`;

/**
 * An empty title leaves out the heading, which is how a description appears without one by
 * default.
 */
export const section = (title: string, content: unknown) => html`
  <section class="card product_section">${title && html`<h3>${title}</h3>`}${content}</section>`;

/** The portal's texts on a product or a version, each where there is one. */
export function productInfo({ description, features, package_includes }: Offer, descriptionTitle = "") {
  // The portal's texts may hold markup, so each goes through safeHtml instead of being inserted as
  // plain text.
  const markup = (text: string) => safeHtml(text, "content");
  // Without items the whole section goes, so no heading stands over an empty list.
  const rows = (title: string, items: TemplateResult[]) =>
    items.length ? section(title, foldable(html`<ul class="product_rows">${items}</ul>`)) : nothing;
  // Features may come as an array or with named keys. The key "0" is a number and gives a plain
  // arrowed row, while a key such as "Access" isn't one and becomes a bold label before its value.
  const feature = ([key, value]: [string, string]) =>
    Number.isNaN(Number(key))
      ? html`<li><strong>${key}:</strong>${markup(value)}</li>`
      : html`<li class="arrowed">${markup(value)}</li>`;
  return html`
    ${description && section(descriptionTitle, foldable(markup(description)))}
    ${rows("FEATURES", Object.entries(features).map(feature))}
    ${rows(
      "PACKAGE CONTAINS",
      Object.values(package_includes).map((value) => html`<li>${markup(value)}</li>`),
    )}`;
}

/** Grey while nothing is chosen, and so without a price. */
export const cartBar = (price: string, button: TemplateResult, picture = versionPicture("tablet")) => html`
  <div class="bottom_bar store_bar ${price ? "" : "idle"}">
    <img src=${picture} alt="" /><output class="atc_price" aria-label="Price">${price}</output>${button}
  </div>`;
