/*
 * The shop's chapters, as a list by subject and as a page for a single one. The list gives its
 * base class the texts, the loading and the rule for ticking; the page takes the chapter that the
 * list has stored and offers it with a cart button. Going back from the page loads the list anew.
 */
import { html } from "lit-html";
import { SELECT_CHAPTER_ERROR_MESSAGE } from "../../../config/messages";
import { DEFAULT_PHYSICS_TID } from "../../../config/subjects";
import { CONTROLLER } from "../../../core/controller";
import { createProductObject } from "../../../services/store/records";
import { rupees } from "../money";
import { CatalogueView, currentProduct } from "./catalogueview";
import { COURSE_COUNTS, cartBar } from "./parts.templates";
import { type Shelf, SubjectListView } from "./subjectlist";
import { subjectProduct } from "./subjectproduct";

// Unlike every other product, a chapter that costs nothing goes into the cart.

export class BuynowChapterListView extends SubjectListView {
  protected override readonly wares = {
    none: "No Chapters",
    noneTicked: SELECT_CHAPTER_ERROR_MESSAGE,
    // No look at the price, so a chapter at 0 can be ticked like the rest.
    canTick: () => true,
    details: "BuyNowChapterdetails",
  } as const;

  override getTitle(): string {
    return "CHAPTERS";
  }

  protected override getProducts(group: string, tid: string) {
    return this.store.getChapters(group, tid);
  }

  /**
   * An empty shelf is asked for once more by its own subject. A failed load passes on as
   * undefined, while an empty array still makes a shelf, under physics if no subject was given.
   */
  protected override getShelf(group: string, wanted: Shelf): Shelf | undefined {
    if (wanted.products.length) return wanted;
    const { subjects, tid } = wanted;
    const products = this.getProducts(group, tid);
    return products && { subjects, tid: tid || DEFAULT_PHYSICS_TID, products };
  }
}

export class BuyNowChapterdetailsView extends CatalogueView {
  override getTitle(): string {
    return "CHAPTER DETAIL";
  }

  protected override renderContent(): void {
    const chapter = currentProduct();
    // Never returns a message, so the button refuses no chapter, whatever its price.
    const button = this.cartButton(() => [createProductObject(chapter.nid, chapter.subscription_type)]);
    const details = subjectProduct(chapter, this.getTitle(), { ...COURSE_COUNTS, practice: "TESTS" });
    this.renderPage(() => html`${details}${cartBar(rupees(chapter.price), button)}`);
  }

  override onBack(): void {
    CONTROLLER.loadView("BuynowChapterList");
  }
}
