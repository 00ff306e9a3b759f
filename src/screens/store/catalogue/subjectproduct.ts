/*
 * Builds the body of a module's or chapter's page: a banner in the subject's colours, the heading,
 * the texts and the counts. It has no cart bar, which the caller places after it, and reads the
 * current subject from the controller.
 */
import { html, nothing } from "lit-html";
import { styleMap } from "lit-html/directives/style-map.js";
import {
  DEFAULT_PHYSICS_TID,
  SUBJECT_BACKGROUND_COLORS_MAP,
  SUBJECT_BACKGROUND_IMAGES_MAP,
} from "../../../config/subjects";
import { CONTROLLER } from "../../../core/controller";
import type { StoreProduct } from "../../../services/store/records";
import { type CountLabels, counts, productHeading, productInfo, section } from "./parts.templates";
import { validtill } from "./product";

/** A module or a chapter, under the colours of the subject that the student is at. */
export function subjectProduct(product: StoreProduct, countsTitle: string, labels: CountLabels) {
  // The colours follow the subject the student was browsing, not the product's own subject field.
  // Without a remembered one, physics stands in.
  const tid = CONTROLLER.getVariable("activetid") || DEFAULT_PHYSICS_TID;
  // A subject without a picture keeps the coloured banner and only loses the image.
  const picture = SUBJECT_BACKGROUND_IMAGES_MAP[tid];
  return html`
    <div class="page lists cards above_bar">
      <div class="bn_banner of_subject" style=${styleMap({ backgroundColor: SUBJECT_BACKGROUND_COLORS_MAP[tid] })}>
        ${picture ? html`<img src=${picture} alt="" />` : nothing}
      </div>
      ${productHeading(product, validtill(product.valid_upto))}
      ${productInfo(product)}
      ${section(countsTitle, counts(product, labels))}
    </div>`;
}
