/*
 * The common ground of the shop's lists and detail screens: a button that fills the cart, sorting,
 * a notice for failed loading, and the handing over of a chosen product. A subclass supplies
 * renderData and calls showList or showFailure when its products have come or failed. The chosen
 * product and a link's request pass between screens through CONTROLLER's variables, so they must
 * be set before the receiving screen reads them.
 */
import { html, nothing, type TemplateResult } from "lit-html";
import { CONTROLLER } from "../../../core/controller";
import { corvane_dialog_show } from "../../../core/dialogs";
import { scrollPage } from "../../../core/dom/page";
import { showProgress } from "../../../core/life/progress";
import type { ScreenKey } from "../../../core/tables";
import type { CartAddition, StoreProduct } from "../../../services/store/records";
import type { HeaderOptions } from "../../../shell/frame/header";
import { failureNotice, sayFailure } from "../../../shell/frame/notloaded";
import { openPopup } from "../popup";
import { leaveStore, openCart, openOnline, StoreView } from "../storeview";
import { FIRST_ORDER, ORDERS, type Order } from "./sorting";
import { VERSION_KEYS, versionOf } from "./versions";
import "./catalogue.css";

/** What the cart button is to add, or the message with which it refuses. */
export type Choice = (isAdded: boolean) => CartAddition[] | string;

/** A screen from which products go into the cart. */
export abstract class CatalogueView extends StoreView {
  protected override getHeader(): HeaderOptions {
    return { ...super.getHeader(), cart: openCart };
  }

  protected override setCustomStyles(): void {
    this.checkCartItems();
  }

  /** Adds once, and from then on leads to the cart. */
  protected cartButton(choice: Choice): TemplateResult {
    // Belongs to this one button; a further call of cartButton starts again with nothing added.
    let isAdded = false;
    // The element is taken out of the event at once, because currentTarget is reset when the event
    // has been handled, and the work below may run later.
    const press = ({ currentTarget }: Event) => {
      // Asked at every press, even after the add, so a choice can still refuse then or give way to
      // the cart by looking at isAdded.
      const chosen = choice(isAdded);
      if (typeof chosen === "string") return corvane_dialog_show(chosen);
      if (isAdded) return openCart();
      this.whileLoading(() => {
        // Any other answer leaves isAdded false and the label unchanged, so the next press tries
        // the add again.
        if (this.store.addToCart(chosen) !== 200) return sayFailure();
        isAdded = true;
        const button = currentTarget as HTMLElement;
        button.textContent = "GO TO CART";
        button.classList.add("added");
        this.checkCartItems();
      });
    };
    return html`<button type="button" class="button accent" @click=${press}>ADD TO CART</button>`;
  }
}

/** A list of products that the student can sort. */
export abstract class ListView extends CatalogueView {
  #order = FIRST_ORDER;

  /** Draws the list afresh in that order. */
  protected abstract renderData(order: Order): void;

  protected override getHeader(): HeaderOptions {
    return { ...super.getHeader(), sort: () => this.renderSortOptions() };
  }

  override onBack(): void {
    // The chosen subject is forgotten on the way out of the shop.
    CONTROLLER.setVariable("activetid", undefined);
    leaveStore();
  }

  /**
   * Called without an order, it goes back to the first one, so freshly loaded products never keep
   * an earlier sort. The order is stored before drawing, and the sort button is hidden for an
   * empty list.
   */
  protected showList(hasProducts: boolean, order = FIRST_ORDER): void {
    this.#order = order;
    this.renderData(order);
    document.getElementById("sort_wrapper")?.classList.toggle("hidden", !hasProducts);
    scrollPage();
  }

  /**
   * What is passed as above stays over the notice. Trying again runs the whole of renderContent,
   * and sorting is hidden as there is nothing to sort.
   */
  protected showFailure(above: unknown = nothing): void {
    this.renderPage(() => html`${above}${failureNotice(() => this.renderContent())}`);
    document.getElementById("sort_wrapper")?.classList.add("hidden");
  }

  private renderSortOptions(): void {
    const option = (order: Order, close: () => void) => {
      const choose = () => {
        // The sheet closes first, then the list is redrawn while progress shows; using ends that
        // as soon as choose returns.
        close();
        using _loading = showProgress();
        // True is right here because the button for sorting is hidden when there are no products.
        this.showList(true, order);
      };
      return html`<button type="button" id=${order} class="tit_sortby" @click=${choose}
        aria-current=${order === this.#order ? "true" : nothing}>${ORDERS[order]}</button>`;
    };
    openPopup(this.life, {
      title: "SORT BY",
      isSheet: true,
      isLight: true,
      content: (close) => html`${(Object.keys(ORDERS) as Order[]).map((order) => option(order, close))}`,
    });
  }
}

/**
 * Picks the screen keys by spelling, capitals included: BuyNowModuledetail and
 * BuyNowChapterdetails fit, BuynowModulesList does not.
 */
type Details = Extract<ScreenKey, `BuyNow${string}detail${string}`>;

/**
 * Without a network the screen doesn't open, and the product chosen before stays in place.
 */
export function openDetails(screen: Details, product: StoreProduct): void {
  if (openOnline(screen)) CONTROLLER.setVariable("currentproduct", product);
}

/** The product that the list has handed to a screen of details. */
export function currentProduct(): StoreProduct {
  const product = CONTROLLER.getVariable("currentproduct");
  if (!product) throw new Error("No product was chosen");
  return product;
}

/** The product that a link has asked for. The request is forgotten once a list holds it, even under another plan. */
export function takeLinkedProduct(products: StoreProduct[]): StoreProduct | undefined {
  // A list without the product leaves the request untouched, so a later list can still answer it.
  const named = products.filter(({ nid }) => nid === CONTROLLER.getVariable("curr_pid"));
  if (!named.length) return undefined;
  const plan = CONTROLLER.getVariable("sub_type");
  CONTROLLER.setVariable("curr_pid", undefined);
  CONTROLLER.setVariable("sub_type", undefined);
  // A plan may belong to the product itself or to one of its versions, so both are searched. For
  // pid 701 with plan 9 neither matches: the request is cleared, the result is undefined, and the
  // list stays open.
  const offersOf = (product: StoreProduct) => [
    product,
    ...VERSION_KEYS.map((key) => versionOf(product, key)),
  ];
  return named.find(
    (product) => plan && offersOf(product).some((offer) => offer?.subscription_type === plan),
  );
}
