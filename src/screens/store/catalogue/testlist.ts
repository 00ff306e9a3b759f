/*
 * Shows test series as cards and, below them, the collections with boxes to tick and a common cart
 * bar. Both lists are loaded in one go into fields, and renderData draws from these whenever the
 * order changes. One list may fail while the other is shown, with a notice that loads everything
 * again. A click on a product leads through open(), which notes whether it is a collection before
 * the detail page is made.
 */
import { html, nothing } from "lit-html";
import { SELECT_TESTS_ERROR_MESSAGE } from "../../../config/messages";
import { CONTROLLER } from "../../../core/controller";
import { showProgress } from "../../../core/life/progress";
import { icon } from "../../../core/markup/icons";
import type { StoreProduct } from "../../../services/store/records";
import { OBJECT_USER_GROUPS } from "../../../session/session";
import { failureNotice } from "../../../shell/frame/notloaded";
import { rupees } from "../money";
import { nothingHere } from "../storeview";
import { ListView, openDetails, takeLinkedProduct } from "./catalogueview";
import { productPicture, validLine } from "./parts.templates";
import { hasPrice, testCountOf, validtill } from "./product";
import { type Order, sortProducts } from "./sorting";
import { TickList } from "./ticklist";

/** Series of tests as cards, and below them the collections that are sold one by one. */
export class BuynowTestseriesListView extends ListView {
  #series: StoreProduct[] = [];
  #collections: StoreProduct[] = [];
  /**
   * False once either list failed to load. It separates "there are none" from "we don't know".
   */
  #isComplete = true;

  override getTitle(): string {
    return "TEST PACKAGE LIST";
  }

  protected override renderContent(): void {
    using _loading = showProgress();
    // Series kept in the controller save the request. Even an empty array is used, being truthy.
    const series =
      CONTROLLER.getVariable("testseriescontents") || this.store.getTestseries(OBJECT_USER_GROUPS);
    const collections = this.store.getTestcollection(OBJECT_USER_GROUPS);
    // A failed list becomes an empty one, so the other can still be drawn. The next lines look at
    // the raw results, as the fields no longer tell a failure from an empty answer.
    this.#series = series || [];
    this.#collections = collections || [];
    this.#isComplete = !!series && !!collections;
    this.showList(this.#series.length > 0);
    // A link may lead to either kind. Both fields are filled by now, which open() needs to tell
    // them apart.
    const linked = takeLinkedProduct([...this.#series, ...this.#collections]);
    if (linked) this.open(linked);
  }

  protected override renderData(order: Order): void {
    // The cards are built once for each order. Ticking changes only the collections, so update()
    // can insert the same cards again.
    const cards = sortProducts(this.#series, order).map((series) =>
      seriesCard(series, () => this.open(series)),
    );
    const list = new TickList(sortProducts(this.#collections, order), {
      heading: "BUY INDIVIDUAL TESTS",
      noneTicked: SELECT_TESTS_ERROR_MESSAGE,
      canTick: hasPrice,
      details: (collection) =>
        html`<button type="button" class="button quiet" @click=${() => this.open(collection)}>VIEW DETAIL</button>`,
      cartButton: (choice) => this.cartButton(choice),
      onChange: () => update(),
    });
    const hasCollections = this.#collections.length > 0;
    // The text that there are no packages appears only if both lists came. Otherwise the failure
    // notice takes its place, and its retry runs the whole loading again.
    const none = this.#isComplete ? nothingHere("No Test Packages") : nothing;
    const failure = this.#isComplete ? nothing : failureNotice(() => this.renderContent());
    const update = this.renderPage(
      () => html`
        <div class="page above_bar">
          ${cards.length ? html`<div class="cards">${cards}</div>` : none}
          ${failure}
          ${hasCollections ? list.rows() : nothing}
        </div>
        ${hasCollections ? list.bar() : nothing}`,
    );
  }

  private open(product: StoreProduct): void {
    // The test is by object identity, which works because sorting copies the array but not the
    // products. Writing undefined for a series clears the "true" that an earlier collection may
    // have left.
    CONTROLLER.setVariable("test_collection", this.#collections.includes(product) ? "true" : undefined);
    openDetails("BuyNowTestseriesdetail", product);
  }
}

/**
 * "250" with the suffix reads "250+". An empty count gives a cross with a spoken label, without
 * the suffix, while "0" is a non-empty text and is printed.
 */
const figure = (label: string, count: string, suffix = "") => html`
  <div>
    <dt>${label}</dt>
    <dd>${count ? count + suffix : html`<span class="lacking" role="img" aria-label="None">${icon("cross")}</span>`}</dd>
  </div>`;

/**
 * The button has no handler of its own: its click bubbles up to the article, which opens the
 * series. Giving it one as well would open the page twice.
 */
const seriesCard = (series: StoreProduct, open: () => void) => html`
  <article class="card product_card" @click=${open}>
    <header>
      ${productPicture(series, "thumbnail")}
      <div><h2>${series.title}</h2>${validLine(validtill(series.valid_upto))}</div>
    </header>
    <dl class="figures">
      ${figure("DAILY PRACTISE TEST", testCountOf(series, "daily"), "+")}
      ${figure("PREVIOUS YEAR PAPERS", testCountOf(series, "previous"))}
      ${figure("MOCK TEST", testCountOf(series, "mock"))}
      ${figure("Kivro", testCountOf(series, "kivro"))}
    </dl>
    <footer>
      <strong class="price">${rupees(series.price, "")}</strong>
      <button type="button" class="button quiet view_details">VIEW DETAILS${icon("chevron-right")}</button>
    </footer>
  </article>`;
