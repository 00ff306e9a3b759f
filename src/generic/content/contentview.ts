import { closeLayer, corvane_dialog_show } from "../../core/dialogs";
import { drawSolution, keepOrientation } from "../../shell/frame/back/solution";
import { openWayBack } from "../../shell/frame/back/wayback";
import { drawContent } from "../../shell/frame/mavrinview";
import { giveBackDevice, leaveLecture } from "../../shell/links/afterlecture";
import { platformView } from "../base/platformview";
import { NO_RESOURCE_ERROR } from "../config/messages";
import { CONTROLLER } from "../controller";

/** These hold the device as they need it. */
const CONTENT_SCREENS = ["Resource", "UnsubscribedResource", "BookItem"];

/** A screen without the header, for one content: over the whole window, or as a solution over the screen that asks. */
export abstract class ContentView<P extends [{ solution_embed?: boolean }]> extends platformView<P> {
  /** The layer, for a solution. */
  protected solution: Element | null = null;
  #isSolution = false;

  override get staysWithin(): boolean {
    return this.#isSolution;
  }

  override async render(...params: P): Promise<void> {
    this.#isSolution = params[0].solution_embed === true;
    if (this.#isSolution && !this.enterSolution()) return;
    // The screen before has ended by then, and has closed its entry of the view history.
    await Promise.resolve();
    if (this.life.aborted) return;
    const draw = () => this.renderContent(...params);
    if (this.solution) return drawSolution(this.solution, draw);
    CONTROLLER.origin = { ...CONTROLLER.origin, quiz: undefined };
    await drawContent(this.life, draw);
  }

  override onBack(): void {
    // The device may be turning already.
    if (this.life.aborted) return;
    if (this.solution) return closeLayer(this.solution);
    this.end();
    leaveLecture(() => this.goBack());
  }

  override end(): void {
    if (this.life.aborted) return;
    super.end();
    const isTakenOver = CONTENT_SCREENS.some((key) => key === CONTROLLER.targetViewname);
    if (!this.#isSolution && !isTakenOver) giveBackDevice();
  }

  protected goBack(): void {
    openWayBack();
  }

  protected showMissing(): void {
    this.onBack();
    corvane_dialog_show(NO_RESOURCE_ERROR);
  }

  /** The screen beneath stays the active one. False when the learner has closed the layer before this screen came. */
  private enterSolution(): boolean {
    CONTROLLER.keepActiveView();
    this.solution = document.querySelector(".solution_embed_wrapper");
    if (!this.solution) return false;
    keepOrientation();
    this.listen(this.solution, "dialogclose", () => this.end());
    return true;
  }
}
