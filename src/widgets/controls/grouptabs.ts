/*
 * Draws the two groups as tabs and marks the one whose `nid` equals `active`; only a tap on the
 * other one calls `choose`, since the active one has nothing to change.
 */
import { html, nothing } from "lit-html";

interface Tab {
  nid: string;
  grouptitle: string;
}

/** Tabs for a student of exactly two groups; others get none. */
export function groupTabs(groups: readonly Tab[], active: string, choose: (nid: string) => void) {
  if (groups.length !== 2) return nothing;
  return html`
    <div id="selection_wrapper" class="tabs group_tabs" role="tablist">
      ${groups.map(
        ({ nid, grouptitle }) => html`
          <button type="button" role="tab" id="group_${nid}" aria-selected=${nid === active}
            @click=${() => nid === active || choose(nid)}>${grouptitle}</button>`,
      )}
    </div>`;
}
