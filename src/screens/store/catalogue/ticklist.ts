/*
 * Draws a list of products with checkboxes, a heading box that ticks or clears them together, and
 * a bar with the total of what is ticked. One set of ticked products is the state behind both:
 * rows() reads it for its boxes and bar() for its sum. A change to a box updates the set first and
 * then calls onChange, so the owner can render rows and bar again from the new state. The cart
 * button is made once, and looks into the set only when it asks for its choice.
 */
import { html, type TemplateResult } from "lit-html";
import { live } from "lit-html/directives/live.js";
import { createProductObject, type StoreProduct } from "../../../services/store/records";
import { getTotAmount, rupees } from "../money";
import type { Choice } from "./catalogueview";
import { cartBar } from "./parts.templates";

export interface TickOptions {
  heading: string;
  /** What the student reads who adds without a tick. */
  noneTicked: string;
  canTick(product: StoreProduct): boolean;
  /** The control that leads to the product's details. */
  details(product: StoreProduct): TemplateResult;
  cartButton(choice: Choice): TemplateResult;
  onChange(): void;
}

/** Products to tick, and the bar that shows their total and puts them into the cart together. */
export class TickList {
  /**
   * Products are told apart by object identity, so a list that is loaded anew starts without
   * ticks.
   */
  readonly #ticked = new Set<StoreProduct>();
  readonly #button: TemplateResult;

  constructor(
    private readonly products: StoreProduct[],
    private readonly options: TickOptions,
  ) {
    this.#button = options.cartButton((isAdded) => {
      // Filtering the list, not spreading the set, hands the products over in list order, whatever
      // order they were ticked in.
      const chosen = products.filter((product) => this.#ticked.has(product));
      if (!chosen.length && !isAdded) return options.noneTicked;
      return chosen.map(({ nid, subscription_type }) => createProductObject(nid, subscription_type));
    });
  }

  rows(): TemplateResult {
    const { heading, details } = this.options;
    const row = (product: StoreProduct) => html`
      <li class="row">
        ${this.#box([product], html`<span>${product.title}<small>₹ ${product.price}</small></span>`)}${details(product)}
      </li>`;
    return html`
      <div class="list tick_list">
        <div class="row">${this.#box(this.products, html`<strong>${heading}</strong>`)}</div>
        <ul class="list columns">${this.products.map(row)}</ul>
      </div>`;
  }

  bar(): TemplateResult {
    const total = getTotAmount([...this.#ticked]);
    return cartBar(total ? rupees(total) : "", this.#button);
  }

  #box(products: StoreProduct[], label: TemplateResult): TemplateResult {
    // canTick is handed over bare, as details is in rows(), so neither can rely on "this".
    const offered = products.filter(this.options.canTick);
    // Without the length check a list with nothing to tick would count as ticked, since every() is
    // true for an empty one.
    const isTicked = offered.length > 0 && offered.every((product) => this.#ticked.has(product));
    const change = () => {
      // With two of three ticked, isTicked is false and the heading box adds the third; only a
      // full set is cleared.
      for (const product of offered) this.#ticked[isTicked ? "delete" : "add"](product);
      this.options.onChange();
    };
    // The tap itself changes the box, so live() compares with the box on the page and not with the
    // value last rendered.
    return html`
      <label class="grow">
        <input type="checkbox" .checked=${live(isTicked)} ?disabled=${!offered.length} @change=${change} />${label}
      </label>`;
  }
}
