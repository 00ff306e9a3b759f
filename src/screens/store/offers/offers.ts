/*
 * Shows the offers as cards and, after a tap on one, its web page in a sandboxed frame. The list
 * passes the offer's link to the details screen as its argument, and back from there loads the
 * list anew, which asks for the offers again.
 */
import { html } from "lit-html";
import { CONTROLLER } from "../../../core/controller";
import { showProgress } from "../../../core/life/progress";
import { icon } from "../../../core/markup/icons";
import { safeHtml } from "../../../core/markup/safehtml";
import { sandboxFor } from "../../../core/markup/sandbox";
import { failureNotice } from "../../../shell/frame/notloaded";
import { openLessons } from "../../../shell/places/footer";
import { nothingHere, openOnline, StoreView } from "../storeview";

export class OffersView extends StoreView {
  override getTitle(): string {
    return "Offers";
  }

  protected override renderContent(): void {
    using _loading = showProgress("Loading");
    const answer = CONTROLLER.getService("User").getOffers();
    // Anything but an object counts as a failed request, and the notice's retry runs this whole
    // method again. An empty list is no failure and gets its own text.
    if (typeof answer !== "object")
      return void this.renderPage(() => failureNotice(() => this.renderContent()));
    const { offers } = answer;
    this.renderPage(() =>
      offers.length
        ? html`<div class="page lists cards">${offers.map(offer)}</div>`
        : nothingHere("No Offers"),
    );
  }

  override onBack(): void {
    openLessons();
  }
}

/** An offer's own web page. */
export class OfferDetailsView extends StoreView<[url?: string]> {
  override getTitle(): string {
    return "Offer Details";
  }

  protected override renderContent(url = ""): void {
    const frame = html`<iframe class="offer_page" title="Offer" sandbox=${sandboxFor(url)} src=${url}></iframe>`;
    this.renderPage(() => (/^https?:\/\//i.test(url) ? frame : nothingHere("No Offers")));
  }

  override onBack(): void {
    CONTROLLER.loadView("Offers");
  }
}

function offer({ link, text }: { link: string; text: string }) {
  const open = (event: Event) => {
    // A link within the text leads to the offer, too.
    event.preventDefault();
    // Goes through openOnline, unlike the way back, which loads its view directly.
    openOnline("OfferDetails", link);
  };
  return html`<button type="button" class="card offer" @click=${open}>
    ${safeHtml(text, "content")}${icon("chevron-right")}
  </button>`;
}
