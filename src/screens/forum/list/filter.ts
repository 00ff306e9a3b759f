import { render } from "lit-html";
import { OBJECT_CATEGORY, OBJECT_COURSE } from "../../../config/constants";
import { closeLayer } from "../../../core/dialogs";
import { fromJson, list, record } from "../../../core/shape";
import { platform, stringify } from "../../../native";
import { chaptersOf } from "../../../services/catalogue/catalogue";
import { Chapter, type Group, type Subject } from "../../../services/catalogue/records";
import { getUserProductCategories, removeCategory } from "../../../services/forum/subjects";
import { OBJECT_USER_ID } from "../../../session/session";
import { requireInternet } from "../../../shell/frame/online";
import { openPanel } from "../../../widgets/forum/panel";
import type { Filter } from "../state";
import { filter_question_onsubject } from "./filter.templates";

const Found = record({ search: list(Chapter) });

/** The choice of a class, a subject and chapters. What was chosen and not applied is there when it opens again. */
export class FilterDialog {
  group = "";
  subjects: Subject[] = [];
  /** None where the class lacks the subject that was chosen before. */
  subject: Subject | undefined;
  chapters: Chapter[] = [];
  ticked = new Set<string>();
  searchtext = "";
  #panel: HTMLElement | undefined;

  constructor(
    readonly groups: Group[],
    applied: Filter | undefined,
    private readonly onApply: (filter: Filter) => void,
  ) {
    const group = applied?.group ?? groups[0]?.nid ?? "";
    const subjects = removeCategory(getUserProductCategories(group));
    const subject = subjects.find(({ tid }) => tid === applied?.tid) ?? subjects[0];
    this.renderFilterData(group, subject?.nid);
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
    const all = getUserProductCategories(group);
    const chapters = searchtext
      ? search(searchtext, group, catid)
      : chaptersOf(catid || (all[0]?.nid ?? ""), group);
    if (!chapters) return;
    this.group = group;
    this.subjects = removeCategory(all);
    this.subject = this.subjects.find(({ nid }) => nid === catid);
    this.chapters = chapters.filter((chapter) => chapter === chapters.find(({ nid }) => nid === chapter.nid));
    this.ticked.clear();
    this.#draw();
  }

  /** The search runs on Enter; a field that was emptied brings all chapters back. */
  onSearchKey(field: HTMLInputElement, key: string): void {
    this.searchtext = field.value;
    if (field.value && key !== "Enter") return;
    field.blur();
    this.renderFilterData(this.group, this.subject?.nid, field.value.trim());
  }

  tick(nid: string): void {
    if (!this.ticked.delete(nid)) this.ticked.add(nid);
  }

  filterApplyClick(): void {
    if (!requireInternet()) return;
    this.close();
    const chapters = this.chapters.map(({ nid }) => nid).filter((nid) => this.ticked.has(nid));
    this.onApply({ group: this.group, tid: this.subject?.tid ?? "", chapters });
  }

  /** Class and subject stay. */
  clear(): void {
    if (!requireInternet()) return;
    this.ticked.clear();
    this.filterApplyClick();
  }

  #draw(): void {
    if (this.#panel) render(filter_question_onsubject(this), this.#panel);
  }
}

/** Nothing when the store's answer can't be read. */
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
