/*
 * Shows one test series or one test collection with a cart bar. Both use the same page, and a flag
 * that the list sets before opening it decides the title, the place of the validity and whether
 * the figures appear.
 */
import { html, nothing } from "lit-html";
import { CONTROLLER } from "../../../core/controller";
import type { StoreProduct } from "../../../services/store/records";
import { rupees } from "../money";
import { CatalogueView, currentProduct } from "./catalogueview";
import { cartBar, productHeading, productInfo, productPicture, section } from "./parts.templates";
import { unlessFree, validtill } from "./product";

export class BuyNowTestseriesdetailView extends CatalogueView {
  /**
   * The flag is the text "true" or undefined, hence the comparison with a string. It is read once,
   * when the view is made.
   */
  readonly #isCollection = CONTROLLER.getVariable("test_collection") === "true";

  override getTitle(): string {
    return this.#isCollection ? "TEST COLLECTION DETAIL" : "TEST SERIES DETAIL";
  }

  protected override renderContent(): void {
    const product = currentProduct();
    // The date appears in one place: a collection has it in the heading, a series among its
    // figures.
    const validity = validtill(product.valid_upto);
    const button = this.cartButton(() => unlessFree(product.nid, product));
    this.renderPage(
      () => html`
        <div class="page lists cards above_bar">
          ${productPicture(product, "bn_banner")}
          ${productHeading(product, this.#isCollection ? validity : "")}
          ${productInfo(product, "DESCRIPTION")}
          ${this.#isCollection ? nothing : section("COURSE DETAILS", keypoints(product, validity))}
        </div>
        ${cartBar(rupees(product.price), button)}`,
    );
  }

  override onBack(): void {
    CONTROLLER.loadView("BuynowTestseriesList");
  }
}

/**
 * The plus is added only to a count that is there, so "500" reads "500+" and an empty one doesn't
 * become a lone "+".
 */
const keypoints = ({ numberof_test, numberof_qns }: StoreProduct, validity: string) => html`
  <dl class="figures">
    <div><dt>Total Numbers of Test</dt><dd>${numberof_test}</dd></div>
    <div><dt>Total Numbers of Questions covered</dt><dd>${numberof_qns && `${numberof_qns}+`}</dd></div>
    ${validity && html`<div><dt>Valid up to</dt><dd>${validity}</dd></div>`}
  </dl>`;
