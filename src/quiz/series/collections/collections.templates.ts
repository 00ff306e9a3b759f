import { html, nothing } from "lit-html";
import { icon } from "../../../core/markup/icons";
import type { CollectionParams } from "../../../core/origin";
import type { TestCollection } from "../../../services/quiz/collection";
import { isKept, TODAYS_TESTS } from "../list/collection";

export interface Row extends TestCollection {
  /** Its memory card is missing. */
  isDisabled: boolean;
  /** The portal counts other tests than the list did. */
  isSyncing?: boolean;
}

type Open = (collection: CollectionParams) => void;

export const test_collection = (rows: readonly Row[], open: Open) => html`
  <main id="testcollection_content_wrapper" class="page lists">
    <div class="list">
      <div id="todays_tests" class="row test_collection_row todays_tests">
        <button type="button" class="grow" @click=${() => open(TODAYS_TESTS)}>
          <span class="collection_sign">${icon("clock")}</span>
          <span class="collection_title">${TODAYS_TESTS.title}</span>${icon("chevron-right")}
        </button>
      </div>
    </div>
    <ul class="list">${rows.filter((row) => row.quiz_count || row.isSyncing).map((row) => item(row, open))}</ul>
  </main>`;

const item = (row: Row, open: Open) => html`
  <li id=${row.nid} class="row test_collection_row test_collection ${row.isDisabled ? "testcollection_disabled" : ""}">
    <button type="button" class="grow" @click=${() => open(row)}>
      <span class="collection_sign">${icon("test")}</span>
      <span class="collection_title">
        ${row.title}
        <span class="collection_facts">
          <small>${row.quiz_count} Tests</small>
          ${isKept(row) ? html`<span class="chip test_coll_state">OFFLINE</span>` : nothing}
        </span>
      </span>
      ${icon("chevron-right")}
    </button>
  </li>`;
