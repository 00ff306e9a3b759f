/*
 * Draws the list of test collections with lit-html: a fixed row for today's tests on top, then a
 * row per collection. The rows come in as data and a click goes out through the open callback, so
 * these templates load nothing and keep no state. A row marked as disabled still takes the click
 * and leaves the decision to that callback.
 */
import { html, nothing } from "lit-html";
import { icon } from "../../../core/markup/icons";
import type { CollectionParams } from "../../../core/origin";
import type { TestCollection } from "../../../services/quiz/collection";
import { leadingRow } from "../../../widgets/lists/leadingrow";
import { isKept, TODAYS_TESTS } from "../list/collection";

export interface Row extends TestCollection {
  /** Its memory card is missing. */
  isDisabled: boolean;
  /** The portal counts other tests than the list did. */
  isSyncing?: boolean;
}

type Open = (collection: CollectionParams) => void;

/**
 * A collection without tests is left out, but one whose recount came to 0 stays listed through
 * isSyncing.
 */
export const test_collection = (rows: readonly Row[], open: Open) => html`
  <main id="testcollection_content_wrapper" class="page lists">
    <div class="list">
      <div id="todays_tests" class="row test_collection_row todays_tests">
        ${leadingRow({ sign: icon("clock"), title: TODAYS_TESTS.title }, () => open(TODAYS_TESTS))}
      </div>
    </div>
    <ul class="list columns">${rows.filter((row) => row.quiz_count || row.isSyncing).map((row) => item(row, open))}</ul>
  </main>`;

const item = (row: Row, open: Open) => html`
  <li id=${row.nid} class="row test_collection_row test_collection ${row.isDisabled ? "testcollection_disabled" : ""}">
    ${leadingRow({ sign: icon("test"), title: row.title, detail: facts(row) }, () => open(row))}
  </li>`;

const facts = (row: Row) => html`
  <span class="collection_facts">
    <small>${row.quiz_count} Tests</small>
    ${isKept(row) ? html`<span class="chip test_coll_state">OFFLINE</span>` : nothing}
  </span>`;
