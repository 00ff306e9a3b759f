/*
 * Shows a document one page at a time, with a toolbar, arrows, swipes and keys to turn it. All of
 * these end in `goToPage`, which finds the page's address, fetches its content, puts it into the
 * inner element and fits it to the area. `#page` holds the place from which the next turn counts,
 * and `#requests` tells a late answer from the current one. The template has to be rendered before
 * the constructor can look up its elements.
 */
import { html, render } from "lit-html";
import { onSwipe } from "../../core/dom/swipe";
import { icon, iconButton } from "../../core/markup/icons";
import { outerPage } from "../../native/outerpage";
import { hasPage, readQuery, startPage, styleSheets, type ViewerQuery } from "./addresses";
import { fitPage } from "./fit";
import { fetchPage, findPage } from "./pages";
import "./viewer.css";

// A page of its own, in a frame: a document's style sheets would spoil the app's.

export function openViewer(search: string): void {
  const query = readQuery(search);
  new DocViewer(query).goToPage(startPage(query));
}

class DocViewer {
  readonly #query: ViewerQuery;
  readonly #box: HTMLInputElement;
  readonly #area: HTMLElement;
  readonly #inner: HTMLElement;
  readonly #overlay: HTMLElement;
  /** The last page that was not refused; 0 before the first. */
  #page = 0;
  /**
   * Counts the fetches begun; the highest number belongs to the page that is wanted now.
   */
  #requests = 0;

  constructor(query: ViewerQuery) {
    this.#query = query;
    // The lookups below find nothing until this has run.
    render(this.#template(), document.body);
    const element = (id: string) => document.getElementById(id) as HTMLElement;
    this.#box = element("pdf-toolbar-page-input") as HTMLInputElement;
    this.#area = element("page-container");
    this.#inner = element("page-inner");
    this.#overlay = element("pdf-overlay");

    onSwipe(this.#area, { left: this.#nextPage, right: this.#prevPage });
    window.addEventListener("resize", this.#fit);
    window.addEventListener("keydown", (event) => {
      // Other keys find no entry and keep their usual effect, such as typing in the page box.
      const turn = { PageDown: this.#nextPage, PageUp: this.#prevPage }[event.key];
      if (!turn) return;
      event.preventDefault();
      turn();
    });
  }

  /**
   * Callers don't wait for it, so several calls can overlap. It expects a page that exists; the
   * callers check the range.
   */
  async goToPage(page: number): Promise<void> {
    const found = findPage(this.#query, page);
    // `#page` hasn't changed yet, so the box goes back from the number typed to the page that
    // still shows.
    if (found === "refused") {
      this.#showNumber();
      outerPage.backFromSolution(true);
      return;
    }
    // Set before the fetch, so that quick taps add up: two on page 3 lead to page 5, even if 4
    // hasn't come.
    this.#page = page;
    this.#showNumber();
    this.#overlay.classList.remove("hidden");
    const request = ++this.#requests;
    const content = await fetchPage(found.address);
    // A later call has taken over; it will fill the page and hide the overlay itself.
    if (request !== this.#requests) return;
    // `fetchPage` gives undefined instead of throwing, so a failure lands here and the overlay
    // still goes away.
    this.#inner.replaceChildren(content ?? this.#failure());
    // Fitting measures the new content, so it must already be in place.
    this.#fit();
    this.#area.scrollTo(0, 0);
    this.#overlay.classList.add("hidden");
  }

  readonly #nextPage = () => {
    if (hasPage(this.#query, this.#page + 1)) this.goToPage(this.#page + 1);
  };

  readonly #prevPage = () => {
    if (this.#page > 1) this.goToPage(this.#page - 1);
  };

  /**
   * Runs when the box loses focus. An unchanged number loads nothing, and one that is empty or out
   * of range is replaced with the current page.
   */
  readonly #inputGoToPage = () => {
    const page = Number.parseInt(this.#box.value, 10);
    if (page !== this.#page && hasPage(this.#query, page)) this.goToPage(page);
    else this.#showNumber();
  };

  /**
   * An arrow function, so it can serve as a listener as it stands. It runs again on a resize and
   * when a style sheet has loaded, since either can change the sizes it measured.
   */
  readonly #fit = () => fitPage(this.#inner, this.#area);

  #showNumber(): void {
    // Before the first page the box stays empty rather than showing 0.
    this.#box.value = String(this.#page || "");
  }

  #failure(): DocumentFragment {
    const notice = document.createDocumentFragment();
    // Goes through `goToPage` again, so the address is looked up anew, not just fetched a second
    // time.
    const retry = () => this.goToPage(this.#page);
    render(
      html`<section class="notice">
        ${icon(outerPage.Platform.getNetworkState() ? "warning" : "offline")}
        <p class="page-load-error" role="alert">Error Loading Page</p>
        <button type="button" class="button" @click=${retry}>Try again</button>
      </section>`,
      notice,
    );
    return notice;
  }

  #template() {
    const { title, totalpages } = this.#query;
    // Enter only leaves the box; the blur that follows turns the page, so it happens once.
    const onKey = ({ key }: KeyboardEvent) => key === "Enter" && this.#box.blur();
    // A link would take the viewer away.
    const stay = (event: Event) => event.preventDefault();
    return html`
      ${styleSheets(this.#query).map((href) => html`<link rel="stylesheet" href=${href} @load=${this.#fit} />`)}
      <nav id="pdf-toolbar">
        ${iconButton("back", "back", "Back", () => outerPage.CONTROLLER.onBack())}
        ${iconButton("pdf-toolbar-prev-overlay", "previous", "Previous page", this.#prevPage)}
        <input id="pdf-toolbar-page-input" inputmode="numeric" enterkeyhint="go" aria-label="Page"
          @focus=${() => this.#box.select()} @blur=${this.#inputGoToPage} @keydown=${onKey} />
        <span id="pdf-toolbar-page-totalcount">of ${totalpages}</span>
        ${iconButton("pdf-toolbar-next-overlay", "next", "Next page", this.#nextPage)}
      </nav>
      <h1 id="pdf-title">${title}</h1>
      <main id="pdf-pages">
        <div id="page-container" tabindex="0"><div id="page-inner" @click=${stay}></div></div>
        ${iconButton("pdf_toolbar_arrow_left_wrapper", "back", "Turn back", this.#prevPage)}
        ${iconButton("pdf_toolbar_arrow_right_wrapper", "back", "Turn over", this.#nextPage)}
        <div id="pdf-overlay" class="hidden" role="progressbar" aria-label="Loading"></div>
      </main>`;
  }
}
