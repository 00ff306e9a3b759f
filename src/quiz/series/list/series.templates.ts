/*
 * Describes the tabs of a test series and draws their bar, the cards below it and the
 * placeholders. The caller keeps the open state and the counts and learns of a click through
 * choose; a tab is marked as selected only when the bar is drawn anew with that state.
 */
import { html, type TemplateResult } from "lit-html";
import type { TestCounts, TestState } from "../../../services/quiz/collection";

/**
 * The keys set the order of the tabs, serve as button ids and index the counts, so they must match
 * TestState.
 */
export const TABS = {
  active: { title: "Active", request: "getActiveQuizzes" },
  upcoming: { title: "Upcoming", request: "getUpcomingQuizzes" },
  attempted: { title: "Attempted", request: "getAttemptedQuizzes" },
  missed: { title: "Missed", request: "getMissedQuizzes" },
} as const;

export const testseries_selection = (
  counts: TestCounts,
  open: TestState,
  choose: (state: TestState) => void,
) => html`
  <div id="selection_wrapper" class="tabs ts_selection_wrapper" role="tablist">
    ${(Object.keys(TABS) as TestState[]).map(
      (state) => html`
        <button type="button" role="tab" id=${state} aria-selected=${state === open} @click=${() => choose(state)}>
          ${TABS[state].title} <small class="quiz_total">${counts[state]} Tests</small>
        </button>`,
    )}
  </div>`;

export const testList = (cards: TemplateResult[]) => html`
  <div id="testseries_list" class="page cards">${cards}</div>
  <div class="loader_wrp"><div class="coming" hidden></div></div>`;

export const comingTests = html`
  <div class="page cards"><div class="coming test_card"></div><div class="coming test_card"></div></div>`;
