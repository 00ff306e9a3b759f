import { html } from "lit-html";
import { CHAPTER_REGION } from "../../generic/activities/chapterregion";
import { CONTROLLER } from "../../generic/controller";
import { getUserProductCategories } from "../../generic/groups/subjects";
import { field, frame } from "../../widgets/form/fields";
import { TaskView } from "./taskview";

type Option = { nid: string; title: string };

const TYPES = [
  { nid: "watch", title: "Watch Content" },
  { nid: "take", title: "Take Quiz" },
];
const DETAILS = ["Course:", "Topic:", "Content:", "Start Date:", "End Date:", "Start Time:", "End Time:"];

/** The form for a new task. The portal has no request that would take it, so "Save" does nothing. */
export class CreateTaskView extends TaskView {
  protected renderContent(): void {
    const subjects = getUserProductCategories(CONTROLLER.getVariable("activegroupid") ?? "");
    this.renderTemplate(createtask(subjects), CHAPTER_REGION);
  }

  override onBack(): void {
    CONTROLLER.loadView("AllSubjects");
  }
}

const createtask = (subjects: Option[]) => html`
  ${field({ id: "task_title", label: "Title :" })}
  ${select("task_category", "Category :", subjects)}
  ${select("task_type", "Type:", TYPES)}
  ${DETAILS.map((label, place) => field({ id: `task_detail_${place}`, label }))}
  <button type="button" class="button">Save</button>`;

const select = (id: string, label: string, options: Option[]) =>
  frame(
    id,
    label,
    html`<select id=${id}>${options.map(({ nid, title }) => html`<option value=${nid}>${title}</option>`)}</select>`,
  );
