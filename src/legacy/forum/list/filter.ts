import { html } from "lit-html";
import { closeLayer } from "../../../core/dialogs";
import { sortByRank } from "../../../core/lists";
import { iconButton } from "../../../core/markup/icons";
import { settings } from "../../../generic/config/settings";
import type { Subject } from "../../../services/catalogue/records";
import {
  getUserGroupsToBeShown,
  getUserProductCategories,
  removeCategory,
} from "../../../services/forum/subjects";
import { getSubscribedGroupsWithCategories } from "../../../services/forum/subscribed";
import { requireInternet } from "../../../shell/frame/online";
import { openPanel } from "../../../widgets/forum/panel";
import { activeGroup } from "../groups";
import { olderForumState, type Tick } from "../state";
import type { SubjectFilter } from "./request";

interface FilterGroup {
  groupid: string;
  title: string;
  subjects: Subject[];
}

export function filterGroups(groups: readonly string[]): FilterGroup[] {
  const subjectsOf = settings.SHOW_USERGROUP_CATEGORIES
    ? getSubscribedGroupsWithCategories
    : getUserProductCategories;
  return getUserGroupsToBeShown(groups).map(({ nid, title }) => ({
    groupid: nid,
    title,
    subjects: sortByRank(removeCategory(subjectsOf(nid))),
  }));
}

export function offersFilter(groups: readonly FilterGroup[]): boolean {
  const hasNoChoice = groups.length === 1 && groups[0]?.subjects.length === 1;
  return !hasNoChoice && !settings.UNIQUE_GROUPS && !settings.HIDE_FILTER;
}

export function filterQuestionsOnSubjects(
  life: AbortSignal,
  groups: readonly FilterGroup[],
  apply: (filter: SubjectFilter) => void,
): void {
  const close = () => closeLayer(panel);
  const noteTicks = () => {
    const boxes = panel.querySelectorAll<HTMLInputElement>(":checked");
    olderForumState.ticks = Array.from(boxes, ({ value, name }) => ({ tid: value, groupid: name }));
  };
  const filterApplyClick = () => {
    if (!requireInternet()) return;
    close();
    apply(subjectFilter(olderForumState.ticks));
  };
  const content = html`
    <div class="panel_choices" @change=${noteTicks}>
      <header><h2>Filter Options</h2>${iconButton("filter_cancel", "close", "Cancel", close)}</header>
      ${groups.map(filter_question_onsubject)}
      <footer><button type="button" class="button accent" @click=${filterApplyClick}>Apply</button></footer>
    </div>`;
  const panel = openPanel(life, "Filter Options", "sheet subject_filter", content);
}

function subjectFilter(ticks: readonly Tick[]): SubjectFilter {
  if (!ticks.length && settings.GROUP_SPECIFIC_DATA) return [[], [activeGroup()]];
  return [ticks.map(({ tid }) => tid), ticks.map(({ groupid }) => groupid)];
}

function filter_question_onsubject({ groupid, title, subjects }: FilterGroup) {
  const isTicked = (tid: string) =>
    olderForumState.ticks.some((tick) => tick.tid === tid && tick.groupid === groupid);
  return html`
    <section class="panel_choices" role="group" aria-label=${title}>
      <h3 class="soft">${title}</h3>
      ${subjects.map(
        ({ tid, title }) => html`
          <label class="choice"><input type="checkbox" name=${groupid} value=${tid} ?checked=${isTicked(tid)} />${title}</label>`,
      )}
    </section>`;
}
