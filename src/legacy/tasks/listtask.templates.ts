import { html } from "lit-html";
import { icon } from "../../core/markup/icons";
import { workCard, workList } from "../../generic/activities/statuslist";
import { STATUS, type Task } from "../../generic/services/tasks";
import { FILTERS } from "./filters";
import "./tasks.css";

export const listtasks = (
  caption: string,
  tasks: Task[],
  showFilter: () => void,
  open: (task: Task) => void,
) =>
  workList(
    html`
      <button type="button" id="select_tasktype_div" aria-haspopup="dialog" @click=${showFilter}>
        <span id="my_tasks">${caption}</span>${icon("filter")}
      </button>`,
    tasks.map((task) =>
      workCard({
        id: task.task_id,
        title: task.task_title,
        lines: [`Starts On: ${task.startdate}`, `Due On: ${task.enddate}`],
        action: task.task_type === "ta" ? "Take Quiz" : "Watch Content",
        open: task.task_status === STATUS.upcoming ? undefined : () => open(task),
      }),
    ),
    "No Tasks",
  );

export const filtertasks = (choose: (id: string) => void) => html`
  <h2>Select</h2>
  <p class="soft">Status :</p>
  ${Object.entries(FILTERS).map(
    ([id, { label }]) =>
      label &&
      html`<div class="row"><button type="button" id=${id} class="grow" @click=${() => choose(id)}>${label}</button></div>`,
  )}`;
