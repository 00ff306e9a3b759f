/*
 * Sells modules by subject, with the combo modules as an additional entry in the subject column,
 * and shows the details of one module. The list view supplies the data that its base class asks
 * for: getShelf picks the subjects and the first products, getExtras loads the combos, and
 * getProducts answers a click on a subject. The detail view takes the current product and puts a
 * cart bar below it.
 */
import { html } from "lit-html";
import { SELECT_MODULE_ERROR_MESSAGE } from "../../../config/messages";
import { CONTROLLER } from "../../../core/controller";
import type { StoreProduct, StoreSubject } from "../../../services/store/records";
import { rupees } from "../money";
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

  #combos: StoreProduct[] = [];

  override getTitle(): string {
    return "SUBJECT MODULES";
  }

  /**
   * Combos come from the field that getExtras fills, so a click on their entry makes no second
   * request. getExtras must therefore have run for the same group.
   */
  protected override getProducts(group: string, tid: string) {
    return tid === COMBO.tid ? this.#combos : this.store.getModules(group, tid);
  }

  /**
   * A string reports a failed load, whereas an empty list means that the group has no combos and
   * gets no such entry.
   */
  protected override getExtras(group: string): StoreSubject[] | string {
    const combos = this.store.getModules(group, COMBO.tid);
    if (!combos) return "The combo modules could not be loaded.";
    this.#combos = combos;
    return this.#combos.length ? [COMBO] : [];
  }

  /**
   * Subjects without a count, or with the count "0", are left out of the column. An undefined
   * result tells the caller that loading failed.
   */
  protected override getShelf(group: string, wanted: Shelf): Shelf | undefined {
    const tids = wanted.subjects.map(({ tid }) => tid);
    const counts = this.store.getproductcountforsubjects(tids, group, "module");
    if (!counts) return undefined;
    const subjects = wanted.subjects.filter(({ tid }) =>
      counts.some(({ category, count }) => category === tid && count !== "0"),
    );
    // Products that came with the request are kept, so only the subjects needed filtering.
    if (wanted.products.length) return { ...wanted, subjects };
    // The remembered subject is tried first, then the first one with modules. With "5" remembered
    // and "3" first in the column, "3" is loaded only if "5" has none. The Set avoids asking twice
    // when both are the same, and an empty tid is skipped.
    for (const tid of new Set([wanted.tid, subjects[0]?.tid])) {
      if (!tid) continue;
      const products = this.store.getModules(group, tid);
      if (!products) return undefined;
      if (products.length) return { subjects, tid, products };
    }
    // Nothing was found, so no subject is marked as current and the empty list leads to the "No
    // Modules" text.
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
    CONTROLLER.loadView("BuynowModulesList");
  }
}
