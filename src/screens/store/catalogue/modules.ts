import { html } from "lit-html";
import { SELECT_MODULE_ERROR_MESSAGE } from "../../../config/messages";
import type { StoreSubject } from "../../../services/store/records";
import { rupees } from "../money";
import { openOnline } from "../storeview";
import { CatalogueView, currentProduct } from "./catalogueview";
import { cartBar } from "./parts.templates";
import { hasPrice, unlessFree } from "./product";
import { type Shelf, SubjectListView } from "./subjectlist";
import { subjectProduct } from "./subjectproduct";

/** The modules that cover several subjects stand in the column like one. */
const COMBO: StoreSubject = { tid: "combo", title: "Combo" };

export class BuynowModulesListView extends SubjectListView {
  protected override readonly wares = {
    none: "No Modules",
    noneTicked: SELECT_MODULE_ERROR_MESSAGE,
    canTick: hasPrice,
    details: "BuyNowModuledetail",
  } as const;

  override getTitle(): string {
    return "SUBJECT MODULES";
  }

  protected override getProducts(group: string, tid: string) {
    return this.store.getModules(group, tid);
  }

  protected override getShelf(group: string, wanted: string, all: StoreSubject[]): Shelf {
    const tids = all.map(({ tid }) => tid);
    const counts = this.store.getproductcountforsubjects(tids, group, "module") || [];
    const stocked = all.filter(({ tid }) =>
      counts.some(({ category, count }) => category === tid && count !== "0"),
    );
    const subjects = this.getProducts(group, COMBO.tid).length ? [...stocked, COMBO] : stocked;
    for (const tid of new Set([wanted, subjects[0]?.tid])) {
      const products = tid && this.getProducts(group, tid);
      if (tid && products && products.length) return { subjects, tid, products };
    }
    return { subjects, tid: "", products: [] };
  }
}

export class BuyNowModuledetailView extends CatalogueView {
  override getTitle(): string {
    return "MODULE DETAIL";
  }

  protected override renderContent(): void {
    const module = currentProduct();
    const button = this.cartButton(() => unlessFree(module.nid, module));
    const details = subjectProduct(module, this.getTitle(), { videos: "VIDEOS", ebooks: "E BOOKS" });
    this.renderPage(() => html`${details}${cartBar(rupees(module.price), button)}`);
  }

  override onBack(): void {
    openOnline("BuynowModulesList");
  }
}
