/*
 * Draws the numbered hits of a search, and a row of tabs that switch what is shown. Both only
 * report taps through the callbacks they are given; the tabs keep their selected state in the DOM.
 */
import { html } from "lit-html";
import { notice } from "../../core/markup/notice";
import type { Hit } from "../../services/catalogue/search";
import "./searchresults.css";

export function searchitems(hits: readonly Hit[], open: (hit: Hit) => void) {
  // Without hits a notice takes the place of the whole page, list included.
  if (!hits.length) return notice("search", "No Search Results");
  const row = (hit: Hit, index: number) => html`
    <li class="row search_wrapper" id="search_wrapper_${hit.nid}">
      <button type="button" class="grow" @click=${() => open(hit)}>
        <span class="soft ordinal">${index + 1}.</span>
        <span><small>${hit.chapter_title}</small> ${hit.title}</span>
      </button>
    </li>`;
  return html`<div class="page lists"><ol class="list columns">${hits.map(row)}</ol></div>`;
}

/** One tab for each label; the first is open. */
export function search_selection_item(tabs: Record<string, () => void>) {
  // Binds each tab to its own callback. The marks are set before `show` runs.
  const select = (show: () => void) => (event: Event) => {
    const chosen = event.currentTarget as Element;
    // Walks all siblings, so the tab chosen before loses its mark and exactly one stays selected.
    for (const tab of chosen.parentElement?.children ?? [])
      tab.setAttribute("aria-selected", String(tab === chosen));
    show();
  };
  return html`
    <div class="tabs" role="tablist">
      ${Object.entries(tabs).map(
        ([label, show], index) =>
          html`<button type="button" role="tab" aria-selected=${index === 0} @click=${select(show)}>${label}</button>`,
      )}
    </div>`;
}
