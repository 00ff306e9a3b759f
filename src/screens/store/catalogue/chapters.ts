import { html } from "lit-html";
import { SELECT_CHAPTER_ERROR_MESSAGE } from "../../../config/messages";
import { DEFAULT_PHYSICS_TID } from "../../../config/subjects";
import { createProductObject } from "../../../services/store/records";
import { rupees } from "../money";
import { openOnline } from "../storeview";
import { CatalogueView, currentProduct } from "./catalogueview";
import { COURSE_COUNTS, cartBar } from "./parts.templates";
import { orSayError, type Shelf, SubjectListView } from "./subjectlist";
import { subjectProduct } from "./subjectproduct";

// Unlike every other product, a chapter that costs nothing goes into the cart.

export class BuynowChapterListView extends SubjectListView {
  protected override readonly wares = {
    none: "No Chapters",
    noneTicked: SELECT_CHAPTER_ERROR_MESSAGE,
    canTick: () => true,
    details: "BuyNowChapterdetails",
  } as const;

  override getTitle(): string {
    return "CHAPTERS";
  }

  protected override getProducts(group: string, tid: string) {
    return this.store.getChapters(group, tid);
  }

  protected override getShelf(group: string, wanted: Shelf): Shelf {
    if (wanted.products.length) return wanted;
    const { subjects, tid } = wanted;
    return { subjects, tid: tid || DEFAULT_PHYSICS_TID, products: orSayError(this.getProducts(group, tid)) };
  }
}

export class BuyNowChapterdetailsView extends CatalogueView {
  override getTitle(): string {
    return "CHAPTER DETAIL";
  }

  protected override renderContent(): void {
    const chapter = currentProduct();
    const button = this.cartButton(() => [createProductObject(chapter.nid, chapter.subscription_type)]);
    const details = subjectProduct(chapter, this.getTitle(), { ...COURSE_COUNTS, practice: "TESTS" });
    this.renderPage(() => html`${details}${cartBar(rupees(chapter.price), button)}`);
  }

  override onBack(): void {
    openOnline("BuynowChapterList");
  }
}
