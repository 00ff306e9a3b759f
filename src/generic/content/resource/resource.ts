import { closeLayer, corvane_dialog_show } from "../../../core/dialogs";
import { readRecord } from "../../../core/objectstore";
import { turnTo } from "../../../core/orientation";
import { replaceWrappers } from "../../../core/page";
import { client } from "../../../native";
import { quizState } from "../../../quiz/session/state";
import { showSolutionDialog } from "../../../shell/frame/solution";
import { giveBackDevice, leaveLecture } from "../../../shell/links/afterlecture";
import { platformView } from "../../base/platformview";
import { OBJECT_BOOK, OBJECT_VIDEO } from "../../config/constants";
import { NO_RESOURCE_ERROR } from "../../config/messages";
import { CONTROLLER } from "../../controller";
import { updateTask } from "../task";
import { goBack } from "../wayback";
import { kindOf } from "./kindrule";
import { KINDS } from "./kinds";
import { moveFrom } from "./moves";
import { Content, type ContentParams, type Opening } from "./scene";
import { storeType } from "./stage";

/** These hold the device as they need it. */
const CONTENT_SCREENS = ["Resource", "UnsubscribedResource", "BookItem"];

/** One content of any kind. Its neighbour is a screen of its own. */
export class ResourceView extends platformView<[opening: Opening]> {
  /** The layer over the quiz whose answer this content explains. */
  #solution: Element | null = null;

  override get staysWithin(): boolean {
    return this.#solution !== null;
  }

  override render(opening: Opening): void {
    if (opening.solution_embed) this.enterSolution(opening);
    // By then the screen before has ended, and has closed its entry of the view history.
    queueMicrotask(this.reply(() => this.renderContent(opening)));
  }

  protected override async renderContent(opening: Opening): Promise<void> {
    const resourceMeta = readContent(opening);
    if (!resourceMeta) {
      this.onBack();
      return corvane_dialog_show(NO_RESOURCE_ERROR);
    }
    const params = withPlace(opening, resourceMeta);
    const { show, orientation, keepsTask } = KINDS[kindOf(resourceMeta)];
    if (!this.#solution) {
      replaceWrappers();
      quizState.QUIZ_RESOURCE_PARAMS = "";
      CONTROLLER.setVariable("activeresourceid", params.resourceid);
      CONTROLLER.setVariable("activeresourceparams", params);
    }
    if (orientation) await new Promise<void>((turned) => turnTo(orientation, turned));
    if (this.life.aborted) return;

    client.closeProgressBar();
    await show({
      params,
      resourceMeta,
      life: this.life,
      move: (step, autonext) => moveFrom(params, step, autonext),
      leave: () => this.onBack(),
    });
    if (!keepsTask && !this.life.aborted) updateTask(params.mode, params.taskid, params.task_status);
  }

  override onBack(): void {
    // The device may be turning already.
    if (this.life.aborted) return;
    if (this.#solution) return closeLayer(this.#solution);
    this.end();
    leaveLecture(goBack);
  }

  override end(): void {
    if (this.life.aborted) return;
    super.end();
    if (!this.#solution && !CONTENT_SCREENS.includes(CONTROLLER.targetViewname)) giveBackDevice();
  }

  /** The quiz stays the active screen. */
  private enterSolution({ type = OBJECT_VIDEO }: Opening): void {
    const { activeView, activeViewName } = CONTROLLER;
    queueMicrotask(() => Object.assign(CONTROLLER, { activeView, activeViewName }));
    const layer = () => document.querySelector(".solution_embed_wrapper");
    if (!layer()) showSolutionDialog(type);
    this.#solution = layer();
    if (this.#solution) this.listen(this.#solution, "dialogclose", () => this.end());
  }
}

function readContent(opening: Opening): Content | undefined {
  const { type, resourceid, resourceData } = opening;
  const book = type === OBJECT_BOOK ? readRecord(OBJECT_BOOK, resourceid, Content) : undefined;
  return book ?? readRecord(storeType(opening), resourceid, Content) ?? Content(resourceData);
}

function withPlace(opening: Opening, { subject, group, topic }: Content): ContentParams {
  return {
    ...opening,
    catid: opening.catid || subject[0] || (CONTROLLER.getVariable("activecatid") ?? ""),
    groupid: opening.groupid || group[0] || (CONTROLLER.getVariable("activegroupid") ?? ""),
    chapterid: opening.chapterid || (topic[0] ?? ""),
    courseid: opening.courseid ?? "",
  };
}
