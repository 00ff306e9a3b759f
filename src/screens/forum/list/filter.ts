/*
 * Lets the student narrow the forum list to a class, a subject and chapters. FilterDialog holds
 * the working choice, and the templates below draw it and call back into it. Changes of class,
 * subject or search text pass through renderFilterData, which replaces the chapters and drops the
 * ticks. Nothing reaches the list until filterApplyClick hands a Filter to onApply. The dialog can
 * be built and read before it has a panel, because drawing does nothing until open has made one.
 */
import { html, render } from "lit-html";
import { live } from "lit-html/directives/live.js";
import { OBJECT_CATEGORY, OBJECT_COURSE } from "../../../config/constants";
import { closeLayer } from "../../../core/dialogs";
import { iconButton } from "../../../core/markup/icons";
import { fromJson, list, record } from "../../../core/shape";
import { platform, stringify } from "../../../native";
import { chaptersOf } from "../../../services/catalogue/catalogue";
import { Chapter, type Group, type Subject } from "../../../services/catalogue/records";
import { getUserProductCategories, removeCategory } from "../../../services/forum/subjects";
import { OBJECT_USER_ID } from "../../../session/session";
import { requireInternet } from "../../../shell/frame/online";
import { openPanel } from "../../../widgets/forum/panel";
import type { Filter } from "../state";

const Found = record({ search: list(Chapter) });

/** The choice of a class, a subject and chapters. What was chosen and not applied is there when it opens again. */
export class FilterDialog {
  group = "";
  subjects: Subject[] = [];
  /** Missing where the class lacks the subject that was chosen before. */
  subject: Subject | undefined;
  chapters: Chapter[] = [];
  /**
   * The nids of the ticked chapters. renderFilterData empties it, so ticks don't carry over to
   * another subject or search.
   */
  ticked = new Set<string>();
  searchtext = "";
  #panel: HTMLElement | undefined;

  constructor(
    readonly groups: Group[],
    applied: Filter | undefined,
    private readonly onApply: (filter: Filter) => void,
  ) {
    // The applied class wins, then the first group. With no groups it is an empty string.
    const group = applied?.group ?? groups[0]?.nid ?? "";
    const subjects = removeCategory(getUserProductCategories(group));
    // A Filter carries the subject's tid, whereas the dialog works with nid, so the applied
    // subject has to be found again. If the class lacks it, the first subject is taken.
    const subject = subjects.find(({ tid }) => tid === applied?.tid) ?? subjects[0];
    this.renderFilterData(group, subject?.nid);
    // Must come after renderFilterData, which clears the ticks and would lose the applied
    // chapters.
    this.ticked = new Set(applied?.chapters);
  }

  open(life: AbortSignal): void {
    if (!requireInternet()) return;
    this.#panel = openPanel(life, "Filter", "sheet forum_filter");
    this.#draw();
  }

  close(): void {
    if (this.#panel) closeLayer(this.#panel);
  }

  /** Lists the class's subjects and the subject's chapters, none of them ticked. */
  renderFilterData(group: string, catid = "", searchtext = ""): void {
    // The list before removeCategory; its first entry supplies the chapters when no subject is
    // given.
    const all = getUserProductCategories(group);
    const chapters = searchtext
      ? search(searchtext, group, catid)
      : chaptersOf(catid || (all[0]?.nid ?? ""), group);
    // An unreadable search answer ends here, before any field is changed, so the earlier class,
    // chapters and ticks stay as they were.
    if (!chapters) return;
    this.group = group;
    this.subjects = removeCategory(all);
    // On a change of class the old subject's nid is passed in, so the subject stays selected if
    // the new class has it too.
    this.subject = this.subjects.find(({ nid }) => nid === catid);
    // Keeps the first record for each nid: of separate records with the nids 5, 7 and 5, the first
    // two remain.
    this.chapters = chapters.filter((chapter) => chapter === chapters.find(({ nid }) => nid === chapter.nid));
    this.ticked.clear();
    this.#draw();
  }

  /** The search runs on Enter; a field that was emptied brings all chapters back. */
  onSearchKey(field: HTMLInputElement, key: string): void {
    this.searchtext = field.value;
    // With text in the field only Enter goes on; with an empty field any key does.
    if (field.value && key !== "Enter") return;
    field.blur();
    // " charges " is searched as "charges". Spaces alone trim to nothing, which lists all the
    // subject's chapters.
    this.renderFilterData(this.group, this.subject?.nid, field.value.trim());
  }

  tick(nid: string): void {
    // delete returns false when the nid wasn't there, and then it is added. No drawing is needed,
    // as the checkbox has already changed itself.
    if (!this.ticked.delete(nid)) this.ticked.add(nid);
  }

  filterApplyClick(): void {
    if (!requireInternet()) return;
    this.close();
    // Gives the ticked chapters in the order of the list, not of the ticking, and drops applied
    // ones that are no longer listed.
    const chapters = this.chapters.map(({ nid }) => nid).filter((nid) => this.ticked.has(nid));
    this.onApply({ group: this.group, tid: this.subject?.tid ?? "", chapters });
  }

  /** Class and subject stay. */
  clear(): void {
    // Asked before the ticks go, so that they survive when the answer is no.
    if (!requireInternet()) return;
    // Applying with no ticks passes an empty chapter list on and closes the panel.
    this.ticked.clear();
    this.filterApplyClick();
  }

  #draw(): void {
    if (this.#panel) render(filter_question_onsubject(this), this.#panel);
  }
}

/** Returns nothing when the store's answer can't be read. */
function search(text: string, group: string, catid: string): Chapter[] | undefined {
  const path = stringify([{ object_type: OBJECT_COURSE }]);
  const found = platform.searchObject(
    text,
    OBJECT_COURSE,
    100,
    0,
    OBJECT_USER_ID,
    group,
    OBJECT_CATEGORY,
    catid,
    path,
    "",
  );
  return fromJson(found, Found)?.search;
}

/**
 * These templates are constants below the class that uses them, which works because the class
 * reaches them only when it draws, after the module has been evaluated.
 */
const choice = (
  name: string,
  type: "radio" | "checkbox",
  label: string,
  isOn: boolean,
  change: () => void,
) => html`
  <label class="choice"><input type=${type} name=${name} .checked=${live(isOn)} @change=${change} />${label}</label>`;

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

const filter_question_onsubject = (dialog: FilterDialog) => html`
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
