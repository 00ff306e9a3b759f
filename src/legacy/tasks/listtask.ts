import { closeLayer, openLayer } from "../../core/dialogs";
import { hideMenuIcons } from "../../core/dom/page";
import { showProgress } from "../../core/life/progress";
import { notLoaded } from "../../core/markup/notice";
import { CHAPTER_REGION } from "../../generic/activities/chapterregion";
import { takeQuiz, watchContent } from "../../generic/activities/opentask";
import { chapterState } from "../../generic/base/chapterstate";
import { keepScrollPosition } from "../../generic/base/scrollposition";
import { CONTROLLER } from "../../generic/controller";
import type { Task } from "../../generic/services/tasks";
import { onAccessDenied } from "../../shell/entry/denied";
import { requireInternet } from "../../shell/frame/online";
import { FILTERS, FilteronEndDate, isUnexpired } from "./filters";
import { filtertasks, listtasks } from "./listtask.templates";
import { TaskView } from "./taskview";

/** The learner's tasks in the open chapter. */
export class ListTaskView extends TaskView {
  readonly #courseid = CONTROLLER.getVariable("activecourseid") ?? "";

  protected renderContent(): void {
    hideMenuIcons(["#search_icon", "#sync_wrapper"]);
    const { caption, status } = FILTERS["pending-tasks"];
    const tasks = this.#fetch(status);
    if (tasks) return this.renderTaskTemplate(caption, tasks.filter(isUnexpired));
    this.renderTemplate(
      notLoaded("The tasks could not be loaded.", () => this.renderContent()),
      CHAPTER_REGION,
    );
  }

  filterOnDate(id: string): void {
    if (!(id in FILTERS)) return;
    const { caption, status, days } = FILTERS[id];
    const tasks = this.#fetch(status);
    if (tasks) this.renderTaskTemplate(caption, days === undefined ? tasks : FilteronEndDate(days, tasks));
    document.getElementById("select_tasktype_div")?.focus();
  }

  override onBack(): void {
    CONTROLLER.loadView(chapterState.list);
    CONTROLLER.enter({ catid: CONTROLLER.place.catid });
  }

  private renderTaskTemplate(caption: string, tasks: Task[]): void {
    const list = listtasks(
      caption,
      tasks,
      () => this.showTaskFiter(),
      (task) => this.open(task),
    );
    this.renderTemplate(list, CHAPTER_REGION);
  }

  private showTaskFiter(): void {
    const hideTaskFilter = () => closeLayer(panel);
    const choose = (id: string) => {
      hideTaskFilter();
      this.filterOnDate(id);
    };
    const panel = openLayer(
      { id: "task_list_wrapper", class: "sheet", "aria-label": "Select" },
      filtertasks(choose),
    );
    panel.parentElement?.addEventListener("click", hideTaskFilter);
    this.life.addEventListener("abort", hideTaskFilter);
  }

  private open(task: Task): void {
    if (!requireInternet()) return;
    const nid = task.task_type === "wv" ? task.resource_id : task.quiz_id;
    const opens =
      task.task_type === "ta"
        ? takeQuiz(nid, task)
        : watchContent({ resourceid: nid, courseid: this.#courseid, chapterid: "" }, task, true);
    if (opens && task.task_type !== "ta") keepScrollPosition();
  }

  /** The tasks; nothing after a failure, of which the learner has been told. */
  #fetch(status?: string): Task[] | undefined {
    if (!requireInternet()) return undefined;
    using _loading = showProgress();
    const service = CONTROLLER.getService("Task");
    const result = status
      ? service.getAllTasksonStatus(status, this.#courseid)
      : service.getAllTasks(this.#courseid);
    if (result !== 403) return result?.tasks;
    onAccessDenied();
    return undefined;
  }
}
