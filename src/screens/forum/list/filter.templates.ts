/*
 * Builds the markup of the filter panel from the state of a FilterDialog. The templates keep no
 * state: each control calls back into the dialog, which changes its fields and draws again where
 * needed. Class and subject are radio buttons that reload the chapters, while chapters are
 * checkboxes that merely change the set of ticks.
 */
import { html } from "lit-html";
import { live } from "lit-html/directives/live.js";
import { iconButton } from "../../../core/markup/icons";
import type { FilterDialog } from "./filter";

/**
 * live() compares with the input's present state, not with the value last drawn. Without it, a box
 * the student ticked could stay ticked after the dialog cleared its set.
 */
const choice = (
  name: string,
  type: "radio" | "checkbox",
  label: string,
  isOn: boolean,
  change: () => void,
) => html`
  <label class="choice"><input type=${type} name=${name} .checked=${live(isOn)} @change=${change} />${label}</label>`;

/**
 * The pattern drops the title's first word: "Class XII Premium" is shown as "XII Premium".
 */
const filter_classinfo = (dialog: FilterDialog) =>
  dialog.groups.map(({ nid, title }) =>
    choice("class", "radio", title.replace(/^\S+ /, ""), nid === dialog.group, () =>
      dialog.renderFilterData(nid, dialog.subject?.nid),
    ),
  );

const filter_subjectinfo = (dialog: FilterDialog) =>
  dialog.subjects.map(({ nid, title }) =>
    choice("subject", "radio", title, nid === dialog.subject?.nid, () =>
      dialog.renderFilterData(dialog.group, nid),
    ),
  );

const filter_chapterinfo = (dialog: FilterDialog) =>
  dialog.chapters.length
    ? dialog.chapters.map(({ nid, title }) =>
        choice("chapter", "checkbox", title, dialog.ticked.has(nid), () => dialog.tick(nid)),
      )
    : html`<p class="notice">No Chapters</p>`;

/**
 * The search field ignores Tab, since the keyup of a Tab that moves into an empty field would
 * otherwise blur it at once and reload the chapters.
 */
export const filter_question_onsubject = (dialog: FilterDialog) => html`
  <div class="bar">
    ${iconButton("filter_cancel", "close", "Cancel", () => dialog.close())}
    <h2 @click=${() => dialog.close()}>FILTER</h2>
    <button type="button" class="button quiet" @click=${() => dialog.clear()}>CLEAR</button>
    <button type="button" class="button quiet" @click=${() => dialog.filterApplyClick()}>APPLY</button>
  </div>
  <div class="filter_choices">
    <h3>Class</h3>
    <div class="side_by_side" role="radiogroup" aria-label="Class">${filter_classinfo(dialog)}</div>
    <h3>Subject</h3>
    <div class="side_by_side" role="radiogroup" aria-label="Subject">${filter_subjectinfo(dialog)}</div>
    <div class="field">
      <input id="chapter_search" placeholder="Search your chapter" enterkeyhint="search" autocomplete="off"
        .value=${dialog.searchtext}
        @keyup=${({ target, key }: KeyboardEvent) => key !== "Tab" && dialog.onSearchKey(target as HTMLInputElement, key)} />
      <label for="chapter_search">Search your chapter</label>
    </div>
    ${filter_chapterinfo(dialog)}
  </div>`;
