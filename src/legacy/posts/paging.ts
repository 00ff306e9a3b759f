import { html, nothing } from "lit-html";
import { icon } from "../../core/markup/icons";
import "./posts.css";

export const PAGE_SIZE = 10;

export const pageCount = (total: number) => Math.ceil(total / PAGE_SIZE);

/** The portal repeats the number of all matches in each record of a page. */
export const totalOf = (page: readonly { total_items?: string }[]) => Number(page[0]?.total_items) || 0;

/** The pages that a bar offers: `span` at each end and as many at the one shown. Pages count from 0. */
export function pageLinks(shown: number, count: number, span: number): (number | "gap")[] {
  const isKept = (page: number) =>
    page < span || page >= count - span || (page >= shown && page < shown + span);
  return Array.from({ length: count }, (_, page) => page).flatMap((page): (number | "gap")[] => {
    // A gap is never put in the place of a single page.
    if (isKept(page) || (isKept(page - 1) && isKept(page + 1))) return [page];
    return isKept(page - 1) ? ["gap"] : [];
  });
}

/** Always drawn from the page on display, so a page that fails to come leaves the bar as it was. */
export function pagingBar(total: number, shown: number, onPageClick: (page: number) => void) {
  const count = pageCount(total);
  if (count < 2) return nothing;
  const link = (page: number, label = `Page ${page + 1}`, sign: unknown = page + 1) => html`
    <button type="button" aria-label=${label} aria-current=${page === shown ? "page" : nothing}
      @click=${() => page !== shown && onPageClick(page)}>${sign}</button>`;
  return html`
    <nav class="paging" aria-label="Pages">
      ${shown > 0 ? link(shown - 1, "Previous page", icon("chevron-left")) : nothing}
      ${pageLinks(shown, count, window.innerWidth > 360 ? 2 : 1).map((page) => (page === "gap" ? html`<span>…</span>` : link(page)))}
      ${shown < count - 1 ? link(shown + 1, "Next page", icon("chevron-right")) : nothing}
    </nav>`;
}
