/*
 * Forms the base of the screens that sell by subject, with group tabs on top, a subject column and
 * a list to tick. Opening a group or choosing a subject ends in show(), which asks the subclass
 * for a shelf, keeps it in #shelf and has the list shown; renderData then draws from that field.
 * The group is remembered in the controller's place and the subject in "activetid", so both
 * survive a visit to a detail page. Subclasses supply the products, the shelf and any further
 * entries.
 */
import { html, nothing } from "lit-html";
import { CONTROLLER } from "../../../core/controller";
import { showProgress } from "../../../core/life/progress";
import { icon } from "../../../core/markup/icons";
import type { Products } from "../../../services/store/buynow";
import type { StoreProduct, StoreSubject } from "../../../services/store/records";
import { OBJECT_USER_GROUPS } from "../../../session/session";
import { failureNotice, sayFailure } from "../../../shell/frame/notloaded";
import { getGroupInfo, orderUserGroups } from "../../../shell/groups/groups";
import { groupTabs } from "../../../widgets/controls/grouptabs";
import { sayNoProducts } from "../home/kinds";
import { nothingHere } from "../storeview";
import { ListView, openDetails, takeLinkedProduct } from "./catalogueview";
import { subjectPicture } from "./parts.templates";
import { type Order, sortProducts } from "./sorting";
import { TickList, type TickOptions } from "./ticklist";

/** What a group has on sale, opened at one subject. */
export interface Shelf {
  /**
   * These are the subjects for the column without the extras, which renderData appends itself.
   */
  subjects: StoreSubject[];
  /**
   * An empty tid marks no subject as current.
   */
  tid: string;
  products: StoreProduct[];
}

/** Products that are sold by subject: the group's subjects beside those of the chosen one. */
export abstract class SubjectListView extends ListView {
  protected abstract readonly wares: Pick<TickOptions, "noneTicked" | "canTick"> & {
    none: string;
    details: "BuyNowModuledetail" | "BuyNowChapterdetails";
  };

  /**
   * A missing result means that loading failed, while an empty list means that the subject has
   * nothing on sale. selectSubject answers the two differently.
   */
  protected abstract getProducts(group: string, tid: string): Products;
  /** `wanted` holds the subject that the student has been at, or "", and its products where they are there already. */
  protected abstract getShelf(group: string, wanted: Shelf): Shelf | undefined;

  /** What the column lists below the group's subjects, or the message that it didn't come. */
  protected getExtras(_group: string): StoreSubject[] | string {
    return [];
  }

  readonly #groups = getGroupInfo(orderUserGroups(OBJECT_USER_GROUPS));
  #group = "";
  #shelf: Shelf = { subjects: [], tid: "", products: [] };

  protected override renderContent(): void {
    using _loading = showProgress();
    const active = CONTROLLER.place.groupid;
    // The group in the current place counts only if the student belongs to it. Otherwise the first
    // group in their order opens, or "" if there is none.
    this.openGroup(OBJECT_USER_GROUPS.includes(active) ? active : (this.#groups[0]?.nid ?? ""));
    // The link is looked up after openGroup, because only then does #shelf hold products. It is
    // found only among those of the subject that was opened.
    const linked = takeLinkedProduct(this.#shelf.products);
    if (linked) openDetails(this.wares.details, linked);
  }

  protected override renderData(order: Order): void {
    const { tid, products } = this.#shelf;
    // A string here is the failure message. It doesn't stop the page: the subjects and products
    // still show, with a notice below them.
    let extras = this.getExtras(this.#group);
    // This is a function because retry may replace the extras, and the next drawing has to see the
    // new ones.
    const subjects = () => [...this.#shelf.subjects, ...(typeof extras === "string" ? [] : extras)];
    // Only the extras are loaded again, and update() redraws around the same TickList, so the list
    // isn't rebuilt.
    const retry = () =>
      this.whileLoading(() => {
        extras = this.getExtras(this.#group);
        update();
      });
    // The list is made once for each renderData run, outside the template, so that its redraws
    // through onChange use the same object.
    const list = new TickList(sortProducts(products, order), {
      ...this.wares,
      heading: "SELECT ALL",
      details: (product) => html`
        <button type="button" class="icon_button" aria-label="Details of ${product.title}"
          @click=${() => openDetails(this.wares.details, product)}>${icon("chevron-right")}</button>`,
      cartButton: (choice) => this.cartButton(choice),
      onChange: () => update(),
    });
    const update = this.renderPage(
      () => html`
        ${this.tabs()}
        <div class="page lists above_bar subject_shelf">
          ${subjectColumn(subjects(), tid, (chosen) => this.whileLoading(() => this.selectSubject(chosen)))}
          ${products.length ? list.rows() : nothingHere(this.wares.none)}
          ${typeof extras === "string" ? failureNotice(retry, extras) : nothing}
        </div>
        ${products.length ? list.bar() : nothing}`,
    );
    // A long column could leave the current subject out of sight. This has to follow the drawing,
    // and it does nothing when no entry is current.
    document.querySelector(".subject_column [aria-current]")?.scrollIntoView({ block: "nearest" });
  }

  private tabs() {
    return groupTabs(this.#groups, this.#group, (nid) => this.whileLoading(() => this.openGroup(nid)));
  }

  /**
   * #group must be set first, since show() and the tabs read it. The remembered subject is offered
   * to the new group too, and getShelf decides whether it has anything there.
   */
  private openGroup(group: string): void {
    this.#group = group;
    CONTROLLER.enter({ groupid: group });
    this.show(CONTROLLER.getVariable("activetid") ?? "");
  }

  /**
   * On a failure or an empty subject the student gets a message and the shelf on screen stays. The
   * tid is stored only after products came, so an empty subject isn't remembered.
   */
  private selectSubject(tid: string): void {
    const products = this.getProducts(this.#group, tid);
    if (!products) return sayFailure();
    if (!products.length) return sayNoProducts();
    CONTROLLER.setVariable("activetid", tid);
    this.show(tid, products);
  }

  /**
   * Products already loaded are handed on so that getShelf needn't fetch them; the empty default
   * tells it to find some. If the subjects or the shelf fail to load, #shelf is left as it was and
   * the tabs stay, so another group can be tried.
   */
  private show(tid: string, products: StoreProduct[] = []): void {
    const subjects = this.store.getAllcategoriesForUserGroups(this.#group);
    const shelf = subjects && this.getShelf(this.#group, { subjects, tid, products });
    if (!shelf) return this.showFailure(this.tabs());
    this.#shelf = shelf;
    this.showList(shelf.products.length > 0);
  }
}

/**
 * "nothing" removes aria-current altogether. With "false" instead, the selector that scrolls to
 * the current entry would match the first button.
 */
const subjectColumn = (subjects: StoreSubject[], active: string, choose: (tid: string) => void) => html`
  <nav class="subject_column" aria-label="Subjects">
    ${subjects
      .filter(({ title }) => title.toUpperCase() !== "LEARN MORE")
      .map(
        ({ tid, title }) => html`
          <button type="button" aria-current=${tid === active ? "true" : nothing} @click=${() => choose(tid)}>
            ${tid === "combo" ? icon("grid") : subjectPicture(title)}${title.toUpperCase()}
          </button>`,
      )}
  </nav>`;
